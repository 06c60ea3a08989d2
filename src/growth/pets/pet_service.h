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

// The player's pets: who is owned, who goes to battle, how they are summoned, levelled and given traits. Each
// operation tests what it needs, so that a second tap finds nothing to do, and what it pays and gives is
// saved together.
//
// A save may name pets that this version does not have. They stay in it, but nobody sees them.
class PetService : public PlayerServiceOf<PetCollection> {
public:
    Task<> Initialize();
    const PetConfigData& Config() const { return *_petConfigData; }

    // ---- who is owned ----

    void AddPet(int id, int value, bool isSave);
    ResourceItem GetRandomPetByRarity(ResourceRarity resourceRarity, int quantity) const;
    ResourceItem GetResourcePet(int petId, int quantity) const;
    std::vector<const PlayerPet*> GetPetsOwned() const;  // in the order in which they came
    const PlayerPet* GetPetOwned(int petId) const;       // null for one that is not
    bool HasPet() const { return !GetPetsOwned().empty(); }
    bool IsHasPet(int id) const { return GetPetOwned(id); }
    int GetPetLevel(int id) const;  // 0 for one that is not owned
    GearRarity GetPetRarity(int petId) const { return Config().petsCommonConfig.Get(petId).rarity; }
    std::string GetPetName(int petId) const;
    // The owned neighbours by id; -1 at the ends.
    int GetPetWithLargerId(int petId) const { return FindNeighbour(petId, 1); }
    int GetPetWithSmallerId(int petId) const { return FindNeighbour(petId, -1); }

    // ---- who goes to battle ----

    static bool IsSlotInvalid(int slotId);
    static bool HasOpenSlot(int slotId);
    static int GetLevelToUnlockSlot(int slotId);
    int GetIdPetEquipped(int slotId) const;
    bool IsEquipped(int id) const { return GetSlotOfPet(id) >= 0; }
    int GetSlotOfPet(int petId) const;
    std::vector<const PlayerPet*> GetPetsEquipped() const;  // in the order in which slots were first used
    int GetEmptyPetSlot() const;                            // -1 when all open ones are taken
    // The one whose pet a stronger one replaces.
    int GetWeakestEquippedPetSlot() const;
    // Whoever is there leaves, and the pet leaves where it was.
    void EquipPet(int idSlot, int id, bool isSave = true, bool isNotify = true);
    void UnEquipPet(int idSlot, int petId);
    // The best ones, each into its own slot; nobody takes a closed one.
    void QuickEquip();

    // ---- levels ----

    bool IsPetMaxLevel(int petId) const;
    bool CanUpgrade(int petId, bool& lackPetFood, bool& lackDuplicate) const;
    bool CanUpgrade(int petId) const;
    // How far it can rise at once with what the player has; 0 when it cannot.
    int GetLevelCanUpgradeTo(int petId) const;
    bool CanMultipleUpgrade(int petId) const { return GetLevelCanUpgradeTo(petId) - GetPetLevel(petId) > 1; }
    void UpgradePet(int petId, bool maxUpgrade);
    // What the step from that level costs.
    const PetLevelConfigCsv& GetUpgradeConfigCsv(int petId, int level) const;
    std::vector<PetEffectCsv> GetPetEffectLevelUpSkillPet(GearRarity rarity) const;
    int GetLevelSkillPet(int petLevel, GearRarity rarity) const;
    std::string GetSkillDescription(int petId, int levelSkill) const;
    std::string GetNextUpgradeEffectDescription(int petId, int currentLevel) const;
    // What a level gives, in words: its name and how much of it.
    static std::pair<std::string, std::string> DescribeLevelEffect(EffectType type, int targetId,
                                                                   float value);
    // What all of them give to the hero.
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

    // For eggs, or for gems when there are too few of them. None when neither is enough.
    std::vector<ResourceItem> SummonPets(int count, int eggRequire, int gemRequire, bool isFree = false);
    std::vector<ResourceItem> GetSummonPets(int count);
    ResourceItem GetRandomPet() const;

    int PetSummonAdsCount() const;  // pets for the next video
    int RemainAdsCount() const;     // videos left today
    bool ReachMaxAdSummonPetToday() const { return RemainAdsCount() <= 0; }
    // Calls back once the video was watched.
    void SummonPetsByAds(std::function<void(std::vector<ResourceItem>)> onSummoned = {});

    bool IsSkipAnimation() const { return GetPlayerPetSummon().SkipAnimation; }
    void UpdateSkipAnimation(bool isSkip);

    // Draws as many, each kind once, and keeps none of them.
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
    // One open slot always stays for rolls.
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
    // The levels that the player can pay from here on, and what they cost together.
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
