#pragma once
#include "base/ordered_map.h"
#include "growth/gear/player_gear.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

struct LimitBreakData {
    ::GearType GearType = ::GearType::none;
    int LimitBreakLevel = 0;  // level of the slot at its last limit break

    ::GearType Key() const { return GearType; }
    template <class F>
    void Fields(F& f) {
        f(GearType, "GearType", "gear_type");
        f(LimitBreakLevel, "LimitBreakLevel", "limit_break_level");
    }
};

// The gear that the player owns and has equipped, and the levels of the four slots. Levels belong to the
// slot, not to the piece in it. For any other GearType, functions return an empty result, like null or -1.
class PlayerGearCollection : public BasePlayerComponent {
public:
    using Gears = std::vector<OwnedGear>;
    Gears HelmetOwned, ArmorOwned, CharmOwned, SpellBookOwned;
    std::optional<OwnedGear> HelmetEquipped, ArmorEquipped, CharmEquipped, SpellBookEquipped;
    int HelmetLevel = GearConstant::GEAR_LEVEL_DEFAULT;
    int ArmorLevel = GearConstant::GEAR_LEVEL_DEFAULT;
    int CharmLevel = GearConstant::GEAR_LEVEL_DEFAULT;
    int SpellBookLevel = GearConstant::GEAR_LEVEL_DEFAULT;
    OrderedMap<GearType, LimitBreakData> LimitBreak;

    Gears& GetOwnedGears(GearType gearType);
    OwnedGear GetEquippedGear(GearType gearType);
    bool IsGearEquipped(GearType gearType) { return GetEquippedGear(gearType) != nullptr; }
    void EquipGear(const OwnedGear& playerGear);
    void UnEquipGear(GearType gearType);
    // Saves store equipped pieces as copies. Replaces each copy with the equal piece that the player owns.
    void BindEquipped();

    int GetGearLevel(GearType gearType);  // -1 if there is no such slot
    void SetGearLevel(GearType gearType, int level);
    bool IsLimitBreak(GearType gearType, int level) const { return GetLimitBreak(gearType) < level; }
    void SetLimitBreak(GearType gearType, int level) { LimitBreak[gearType] = {gearType, level}; }
    int GetLimitBreak(GearType gearType) const;

    bool AddGear(const OwnedGear& newGear);
    void AddGear(const PlayerGear& newGear, int gearAmount);
    bool Owns(const OwnedGear& gear);
    // Also takes the piece off. Returns false if the player does not own it.
    bool RemoveGear(const OwnedGear& gear);

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(HelmetOwned, "HelmetOwned", "helmet_owned");
        f(ArmorOwned, "ArmorOwned", "armor_owned");
        f(CharmOwned, "CharmOwned", "charm_owned");
        f(SpellBookOwned, "SpellBookOwned", "spell_book_owned");
        f(HelmetEquipped, "HelmetEquipped", "helmet_equipped");
        f(ArmorEquipped, "ArmorEquipped", "armor_equipped");
        f(CharmEquipped, "CharmEquipped", "charm_equipped");
        f(SpellBookEquipped, "SpellBookEquipped", "spell_book_equipped");
        f(HelmetLevel, "HelmetLevel", "helmet_level");
        f(ArmorLevel, "ArmorLevel", "armor_level");
        f(CharmLevel, "CharmLevel", "charm_level");
        f(SpellBookLevel, "SpellBookLevel", "spell_book_level");
        f(LimitBreak, "LimitBreak", "limit_break");
    }

private:
    struct Slot {
        Gears* owned = nullptr;
        std::optional<OwnedGear>* equipped = nullptr;
        int* level = nullptr;
    };
    Slot Find(GearType gearType);
};

inline constexpr SaveSlotOf<PlayerGearCollection> GearCollection{PlayerCollectionName::PLAYER_GEARS};
