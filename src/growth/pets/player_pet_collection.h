#pragma once
#include "base/record.h"
#include "core/time/time_service.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"
#include "words/gear_types.h"

struct PlayerPetTrait {
    int Slot = 0;
    int StatId = 0;  // id of the trait's row; 0 for none
    float StatValue = 0;
    bool IsTraitLocked = false;  // a locked trait stays when the others are rolled
    GearRarity TraitRarity = GearRarity::common;
    bool IsNew = false;  // rolled, but not accepted yet; not saved

    std::string ToString() const;

    template <class F>
    void Fields(F& f) {
        f(Slot, "Slot", "pet_trait_slot", 0);
        f(StatId, "StatId", "pet_trait_type", 0);
        f(StatValue, "StatValue", "pet_trait_value", 0.0f);
        f(IsTraitLocked, "IsTraitLocked", "pet_trait_locked", true);
        f(TraitRarity, "TraitRarity", "pet_trait_rarity", GearRarity::common);
    }
};

struct PlayerPet {
    using Traits = OrderedMap<int, PlayerPetTrait>;  // by slot

    int PetId = 0;
    int PetLevel = 1;
    int Number = 0;  // spare copies, used for upgrades
    Traits CurrentTraits;
    Traits NewTraits;  // of the last roll, until the player accepts them

    // Ignores slots whose present trait is locked.
    void SetNewTraits(const std::vector<PlayerPetTrait>& traits);
    void UpdateTrait();
    // Returns the traits that the pet would have with the new ones.
    Traits GetTraitsWithNew() const;
    std::string GetTraitLogFirebase(bool isNew, int numberOfBuildSlot) const;

    int Key() const { return PetId; }
    template <class F>
    void Fields(F& f) {
        f(PetId, "PetId", "pet_id", 0);
        f(PetLevel, "PetLevel", "pet_level", 0);
        f(Number, "Number", "number", 0);
        f(CurrentTraits, "CurrentTraits", "pet_original_trait");
        f(NewTraits, "NewTraits", "pet_new_trait");
    }
};

struct PlayerPetSlot {
    int PetSlot = 0;
    int PetId = -1;  // -1 for none

    int Key() const { return PetSlot; }
    template <class F>
    void Fields(F& f) {
        f(PetSlot, "PetSlot", "slot", 0);
        f(PetId, "PetId", "pet_id", 0);
    }
};

struct PlayerPetSummon {
    int SummonLevelPetCount = 0;  // since the summoner's last level
    int PetSummonerLevel = 1;
    int SummonPetAdCount = 0;
    int SummonPetAdPerDayCount = 0;
    bool SkipAnimation = false;

    template <class F>
    void Fields(F& f) {
        f(SummonLevelPetCount, "SummonLevelPetCount", "summon_pet_count");
        f(PetSummonerLevel, "PetSummonerLevel", "pet_summoner_level");
        f(SummonPetAdCount, "SummonPetAdCount", "summon_pet_ad_count");
        f(SummonPetAdPerDayCount, "SummonPetAdPerDayCount", "summon_pet_ad_per_day_count");
        f(SkipAnimation, "SkipAnimation", "skip_animation");
    }
};

struct PlayerPetBuild {
    int SpiritStoneSpendCount = 0;  // since the last build level
    int PetBuildLevel = 1;

    template <class F>
    void Fields(F& f) {
        f(SpiritStoneSpendCount, "SpiritStoneSpendCount", "spirit_stone_spend_count");
        f(PetBuildLevel, "PetBuildLevel", "pet_build_level");
    }
};

// The player's pets. Entries of the two maps are never removed, because their order matters: an empty slot
// keeps its entry.
class PlayerPetCollection : public BasePlayerComponent {
public:
    OrderedMap<int, PlayerPet> PetOwned;
    OrderedMap<int, PlayerPetSlot> PetSlots;
    PlayerPetSummon PetSummon;
    PlayerPetBuild PetBuild;
    DateTime TimeRefresh = TimeService::TodayMidnight();  // of the summons by video

    void AddPet(int petId, int value);
    void SetLevelPet(int petId, int level);
    void EquippedPet(int idSlot, int petId) { PetSlots[idSlot] = {idSlot, petId}; }
    void UnEquippedPet(int idSlot) { EquippedPet(idSlot, -1); }
    PlayerPet* GetPetOwned(int petId) { return PetOwned.Find(petId); }

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(PetOwned, "PetOwned", "pet_owned");
        f(PetSlots, "PetSlots", "pet_slot");
        f(PetSummon, "PetSummon", "pet_summon");
        f(PetBuild, "PetBuild", "pet_build");
        f(TimeRefresh, "TimeRefresh", "time_refresh");
    }
};

inline constexpr SaveSlotOf<PlayerPetCollection> PetCollection{PlayerCollectionName::PlAYER_PET};
