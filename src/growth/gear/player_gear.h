#pragma once
#include <memory>

#include "base/record.h"
#include "words/gear_types.h"
#include "words/resource_item.h"

struct GearConstant {
    static constexpr int EQUIP_NONE = -1;
    static constexpr int GEAR_LEVEL_DEFAULT = 1;
    static constexpr float DOUBLE_SPELL_DELAY = 0.25f;  // seconds
};

ResourceItem ToResourceItem(const GearData& gear);

// The values of a piece of gear. Equal pieces have equal keys.
struct GearKey {
    int GearId = 0;
    ::GearRarity GearRarity = ::GearRarity::none;
    int GearRarityValue = 0;
    ::GearType GearType = ::GearType::none;
    auto operator<=>(const GearKey&) const = default;
};

// One piece of gear that the player owns. Pieces with equal values are still separate pieces.
class PlayerGear {
public:
    PlayerGear() = default;
    PlayerGear(int gearId, ::GearRarity gearRarity, int gearRarityValue, ::GearType gearType)
        : GearId(gearId), GearType(gearType), GearRarity(gearRarity), GearRarityValue(gearRarityValue) {}
    PlayerGear(int gearId, GearRarityInfo info, ::GearType gearType)
        : PlayerGear(gearId, info.gearRarity, info.gearRarityValue, gearType) {}

    int GearId = -1;
    ::GearType GearType = ::GearType::none;
    ::GearRarity GearRarity = ::GearRarity::none;
    int GearRarityValue = 0;

    GearRarityInfo GetGearRarityInfo() const { return {GearRarity, GearRarityValue}; }
    GearKey GetGearKey() const { return {GearId, GearRarity, GearRarityValue, GearType}; }
    bool IsDuplicate(const PlayerGear& other) const { return GetGearKey() == other.GetGearKey(); }
    bool IsSameRarity(const GearRarityInfo& info, ::GearType gearType) const {
        return GetGearRarityInfo() == info && GearType == gearType;
    }
    bool IsSpecial() const;

    // Rarity counts first, then the step. Of otherwise equal pieces, a special one is better.
    static int GetScore(const PlayerGear& gear);
    int CompareTo(const PlayerGear& other) const;

    GearData ToGearData() const { return {GearId, GearType, GearRarity, GearRarityValue, false}; }
    ResourceItem ToResourceItem() const { return ::ToResourceItem(ToGearData()); }

    template <class F>
    void Fields(F& f) {
        f(GearId, "GearId", "type", 0);
        f(GearType, "GearType", "gear_type", ::GearType::helmet);
        f(GearRarity, "GearRarity", "rarity", ::GearRarity::common);
        f(GearRarityValue, "GearRarityValue", "rarity_value", 0);
    }
};

// A pointer to a piece of gear, or null. It still points to the same piece after other pieces were merged or
// the gear was saved.
class OwnedGear : public std::shared_ptr<PlayerGear> {
public:
    using shared_ptr::shared_ptr;
    static OwnedGear Make(const PlayerGear& values) { return OwnedGear(new PlayerGear(values)); }

    template <class F>
    void Fields(F& f) {
        if (!*this) reset(new PlayerGear());
        (*this)->Fields(f);
    }
};
