#include "growth/gear/player_gear.h"

#include "core/text/gear_utils.h"
#include "growth/gear/gear_service.h"

ResourceItem ToResourceItem(const GearData& gear) {
    return {GearUtils::GetResourceTypeByGearType(gear.gearType), gear.id, 1,
            GearUtils::GetResourceRarityByGearRarity(gear.gearRarity), gear.gearRarityValue};
}

bool PlayerGear::IsSpecial() const { return PlayerService::GearService().IsGearSpecial(GearId, GearType); }

int PlayerGear::GetScore(const PlayerGear& gear) {
    return ToNumber(gear.GearRarity) * 1000 + gear.GearRarityValue * 100 + (gear.IsSpecial() ? 10 : 0);
}

int PlayerGear::CompareTo(const PlayerGear& other) const {
    int own = GetScore(*this), others = GetScore(other);
    return own < others ? -1 : own > others;
}
