#pragma once
#include "base/task.h"
#include "engine/tables.h"
#include "growth/pets/pet_config_data.h"
#include "growth/pets/pet_messages.h"
#include "growth/pets/player_pet_collection.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"
#include "words/feature_type.h"
#include "words/resource_item.h"

// Manages the player's pets: which ones are owned and equipped, summoning, levels and traits. Each operation
// checks again whether it is possible, so a second tap does nothing. The price and the result of an operation
// are saved together.
//
// A save can contain pets that this version of the game does not know. They stay in the save, but are not
// returned.
class PetService : public PlayerServiceOf<PetCollection> {
public:
    Task<> Initialize();
    const PetConfigData& Config() const { return *_petConfigData; }

    // ---- owned pets ----

    void AddPet(int id, int value, bool isSave);
    ResourceItem GetRandomPetByRarity(ResourceRarity resourceRarity, int quantity) const;
    ResourceItem GetResourcePet(int petId, int quantity) const;
    std::vector<const PlayerPet*> GetPetsOwned() const;  // in the order in which they were won
    const PlayerPet* GetPetOwned(int petId) const;       // null if it is not owned
    bool HasPet() const { return !GetPetsOwned().empty(); }
    bool IsHasPet(int id) const { return GetPetOwned(id); }
    int GetPetLevel(int id) const;  // 0 if it is not owned
    GearRarity GetPetRarity(int petId) const { return Config().petsCommonConfig.Get(petId).rarity; }
    std::string GetPetName(int petId) const;
    // Return the next owned pet by id, or -1 if there is none.
    int GetPetWithLargerId(int petId) const { return FindNeighbour(petId, 1); }
    int GetPetWithSmallerId(int petId) const { return FindNeighbour(petId, -1); }

    // ---- equipped pets ----

    static bool IsSlotInvalid(int slotId);
    static bool HasOpenSlot(int slotId);
    static int GetLevelToUnlockSlot(int slotId);
    int GetIdPetEquipped(int slotId) const;
    bool IsEquipped(int id) const { return GetSlotOfPet(id) >= 0; }
    int GetSlotOfPet(int petId) const;
    std::vector<const PlayerPet*> GetPetsEquipped() const;  // in the order in which slots were first used
    int GetEmptyPetSlot() const;                            // -1 if no unlocked slot is free
    // Returns the slot whose pet a stronger one should replace.
    int GetWeakestEquippedPetSlot() const;
    // Replaces the pet in the slot. If the new pet was in another slot, that slot becomes empty.
    void EquipPet(int idSlot, int id, bool isSave = true, bool isNotify = true);
    void UnEquipPet(int idSlot, int petId);
    // Puts the best pet into the first slot, the second best into the second, and so on. Locked slots stay
    // empty.
    void QuickEquip();

    // ---- levels ----

    bool IsPetMaxLevel(int petId) const;
    bool CanUpgrade(int petId, bool& lackPetFood, bool& lackDuplicate) const;
    bool CanUpgrade(int petId) const;
    // Returns the highest level that the player can pay for now, or 0 if not even the next one.
    int GetLevelCanUpgradeTo(int petId) const;
    bool CanMultipleUpgrade(int petId) const { return GetLevelCanUpgradeTo(petId) - GetPetLevel(petId) > 1; }
    void UpgradePet(int petId, bool maxUpgrade);
    // Returns the price of the upgrade from this level to the next.
    const PetLevelConfigCsv& GetUpgradeConfigCsv(int petId, int level) const;
    std::vector<PetEffectCsv> GetPetEffectLevelUpSkillPet(GearRarity rarity) const;
    int GetLevelSkillPet(int petLevel, GearRarity rarity) const;
    std::string GetSkillDescription(int petId, int levelSkill) const;
    std::string GetNextUpgradeEffectDescription(int petId, int currentLevel) const;
    // Returns the name and the value of a level's effect as texts.
    static std::pair<std::string, std::string> DescribeLevelEffect(EffectType type, int targetId,
                                                                   float value);
    // Returns the effects of all pets on the hero.
    std::vector<EffectData> GetEffectBuff() const;

    // ---- summoning ----

    const PlayerPetSummon& GetPlayerPetSummon() const { return _playerData->PetSummon; }
    int SummonLevelMax() const { return static_cast<int>(Config().petSummonersConfig.size()); }
    int CurrentSummonerLevel() const {
        return std::min(GetPlayerPetSummon().PetSummonerLevel, SummonLevelMax());
    }
    bool IsSummonLevelMax() const { return GetPlayerPetSummon().PetSummonerLevel >= SummonLevelMax(); }
    const PetSummonerData& CurrentSummoner() const { return GetSummonerByLevel(CurrentSummonerLevel()); }
    const PetSummonerData& GetSummonerByLevel(int level) const {
        return Config().petSummonersConfig.Get(level);
    }
    const PetSummonPriceCsv& GetPriceInfoBySummonType(SummonType summonType) const {
        return Config().petSummonPriceConfig.Get(summonType);
    }

    // Pays with eggs, or with gems if there are not enough eggs. Returns nothing if the player cannot pay.
    std::vector<ResourceItem> SummonPets(int count, int eggRequire, int gemRequire, bool isFree = false);
    std::vector<ResourceItem> GetSummonPets(int count);
    ResourceItem GetRandomPet() const;

    int PetSummonAdsCount() const;  // pets for the next video
    int RemainAdsCount() const;     // videos left today
    bool ReachMaxAdSummonPetToday() const { return RemainAdsCount() <= 0; }
    // Calls `onSummoned` after the player has watched the video.
    void SummonPetsByAds(std::function<void(std::vector<ResourceItem>)> onSummoned = {});

    bool IsSkipAnimation() const { return GetPlayerPetSummon().SkipAnimation; }
    void UpdateSkipAnimation(bool isSkip);

    // Draws `count` pets without adding them to the player's pets. Equal pets become one item.
    std::vector<ResourceItem> GetRewardsPet(int count) const;

    // ---- traits ----

    const PlayerPetBuild& GetPlayerPetBuild() const { return _playerData->PetBuild; }
    int BuildLevelMax() const { return static_cast<int>(Config().petBuildRarityRateConfig.size()); }
    int CurrentBuildLevel() const { return std::min(GetPlayerPetBuild().PetBuildLevel, BuildLevelMax()); }
    int CurrentSpiritStoneSpent() const { return GetPlayerPetBuild().SpiritStoneSpendCount; }
    bool IsBuildLvMax() const { return CurrentBuildLevel() >= BuildLevelMax(); }
    const PetBuildRarityRateData& CurrentBuildRarityRate() const {
        return GetBuildRarityRateByLevel(CurrentBuildLevel());
    }
    const PetBuildRarityRateData& GetBuildRarityRateByLevel(int level) const {
        return Config().petBuildRarityRateConfig.Get(level);
    }

    int GetNumberOfBuildSlot() const;
    static bool HasOpenTraitSlot(int slotId);
    static int GetBuildLevelToUnlockTraitSlot(int slotId);
    static std::string NoTraitDescription(int slotId, bool isSlotUnlocked);

    int GetSpiritStoneRequire() const { return CostOf(MoneyType::spirit_stone); }
    int GetEverStoneRequire(int petId) const {
        return CountLockedTraits(petId) * CostOf(MoneyType::ever_stone);
    }
    bool CanReRollTraits(int petId, bool& lackSpiritStone, bool& lackEverStone) const;
    // At least one trait must stay unlocked, so that a roll can change something.
    bool CanLockTrait(int petId) const { return CountLockedTraits(petId) < GetNumberOfBuildSlot() - 1; }

    void ReRollTraits(int petId);
    PlayerPetTrait GetRandomTrait(int slot) const;
    bool HasNewTrait(int petId) const;
    void UpdateTraits(int petId);
    void LockUnlockTrait(int petId, int slotId);

    PlayerPet::Traits GetShowTraits(int petId, bool isShowNew) const;
    std::vector<EffectData> GetEffectFromTraits(const PlayerPet::Traits& traits) const;
    float GetPowerChangeFromTrait(int petId) const;
    std::string GetTraitDescription(const PlayerPetTrait& trait) const;

    // ---- badges ----

    void PushPetNotification() const;
    bool CanShowPetNotify(int petId) const { return IsEquipped(petId) && CanUpgrade(petId); }
    bool CanShowPetListNotification() const;
    bool CanShowSummonNotification() const;

    // ---- tools of the developer panel ----

    void CheatAddAllPets();
    void SetLevelPet(int id, int level);
    void CheatSummonPetLevel(int level);
    void CheatBuildPetLevel(int level);

private:
    void OnNewDay(bool pushNotification) override;
    bool IsKnown(int petId) const { return Config().petsCommonConfig.Find(petId); }
    int FindNeighbour(int petId, int step) const;
    // The upgrades that the player can pay for now, and their total price.
    struct Steps {
        int count = 0;
        int fragments = 0;
        int petFood = 0;
    };
    Steps GetSteps(const PlayerPet& pet, int most) const;

    bool PaySummon(int count, int eggRequire, int gemRequire) const;
    void CheckLevelUpSummon();

    int CostOf(MoneyType type) const { return Config().petBuildCostConfig.Get(type).cost; }
    int CountLockedTraits(int petId) const;
    void CheckLevelUpBuild();

    const PetConfigData* _petConfigData = &Single<Tables>().Load<PetConfigData>();
    ISubscription _moneyChange;
};

namespace PlayerService {
inline ::PetService& PetService() { return Single<::PetService>(); }
}
