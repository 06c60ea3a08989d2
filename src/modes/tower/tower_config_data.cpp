#include "modes/tower/tower_config_data.h"

#include "economy/rewards/resource_service.h"

// ---- rewards ----

ResourceItem TowerReward::ToResourceItem(int level) const {
    int64_t quantity = resourceValue;
    if (calculationTypeByLevel == CalculationType::add && levelLinearAdd != 0) {
        quantity += int64_t{(level - 1) / levelLinearAdd} * static_cast<int>(linearReward);
    }
    constexpr int64_t most = std::numeric_limits<int>::max();
    return {resourceType, resourceId, static_cast<int>(std::min(quantity, most)), resourceRarity, 0};
}

std::vector<ResourceItem> TowerLevelRewardConfig::Get(const std::vector<TowerReward>& rows, int level) {
    std::vector<ResourceItem> rewards;
    for (const TowerReward& row : rows) rewards.push_back(row.ToResourceItem(level));
    return ResourceService::CombineResources(rewards);
}

// Levels repeat, but their rewards continue to grow.
std::vector<ResourceItem> TowerConfigData::GetRewardFloor(int level, int floor) const {
    return GetConfigLevel(level).IsMaxFloor(floor) ? towerRewards.GetRewardEndByLevel(level)
                                                   : towerRewards.GetRewardNormalByLevel(level);
}

// ---- levels ----

const TowerFloorConfig& TowerLevelConfig::GetFloorConfig(int floorId) const {
    if (IsMaxFloor(floorId)) return floors.back();
    auto found = std::ranges::find(floors, floorId, &TowerFloorConfig::floorId);
    static const TowerFloorConfig none;
    return found == floors.end() ? none : *found;
}

Stats TowerConfigData::GetStatsEnemy(int level, int floor) const {
    const TowerFloorConfig& row = GetConfigLevel(level).GetFloorConfig(floor);
    int passes = level > Count() ? level / Count() : 0;
    float power = powerEnemyLinear * static_cast<float>(passes) + row.enemyPowerUp;
    Stats stats(row.statsEnemy);
    for (StatType stat : statsEnemyScaleUp) {
        stats.MultiplyStat(stat, power / static_cast<float>(row.idEnemiesSpawn.size()));
    }
    return stats;
}

std::pair<int, int> TowerConfigData::GetPosSpawn(int level) const {
    const TowerLevelConfig& row = GetConfigLevel(level);
    return {row.posWeaponX, row.posWeaponY};
}

void TowerConfigData::Loaded() const {
    if (currencyConfig.timeToAddTicket < 1) throw RecordError("a ticket needs its time");
    if (towerLevels.empty()) throw RecordError("the tower has no level");
    for (int level = 1; const TowerLevelConfig& row : towerLevels) {
        if (row.level != level++ || row.floors.empty()) {
            throw RecordError(fmt::format("level {} is empty or stands in a wrong place", row.level));
        }
        for (int floor = 1; const TowerFloorConfig& place : row.floors) {
            if (place.floorId == floor++ && !place.idEnemiesSpawn.empty()) continue;
            throw RecordError(fmt::format("floor {} of level {} is empty or stands in a wrong place",
                                          place.floorId, row.level));
        }
    }
}
