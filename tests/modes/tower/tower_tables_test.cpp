#include "modes/tower/tower_config_data.h"
#include "tests/test.h"

namespace {

TowerFloorConfig Floor(int id, float power, std::vector<int> enemies) {
    return {.floorId = id,
            .enemyPowerUp = power,
            .idEnemiesSpawn = std::move(enemies),
            .statsEnemy = {{StatType::health, 10}, {StatType::move_speed, 1}}};
}

// Two levels with two floors each.
TowerConfigData SmallTower() {
    TowerConfigData tower;
    tower.powerEnemyLinear = 6;
    tower.statsEnemyScaleUp = {StatType::health};
    tower.towerRewards.rewardsFloor = {{.resourceId = 18,
                                        .resourceValue = 10,
                                        .calculationTypeByLevel = CalculationType::add,
                                        .levelLinearAdd = 5,
                                        .linearReward = 2.9f},
                                       {.resourceId = 18, .resourceValue = 1, .linearReward = 7}};
    tower.towerRewards.rewardsFloorEnd = {{.resourceId = 1, .resourceValue = 30}};
    tower.towerLevels.push_back({.level = 1, .floors = {Floor(1, 3, {1, 2, 3}), Floor(2, 2, {31})}});
    tower.towerLevels.push_back({.level = 2, .floors = {Floor(1, 4, {5, 5}), Floor(2, 4, {32})}});
    return tower;
}

TEST(TowerTables, LevelsRepeatWithStrongerEnemies) {
    const TowerConfigData tower = SmallTower();
    struct Case {
        int level, floor;
        std::vector<int> enemies;
        float health;
    };
    for (const Case& is : {Case{1, 1, {1, 2, 3}, 10},
                           {1, 2, {31}, 20},
                           {1, 9, {31}, 20},
                           {2, 1, {5, 5}, 20},
                           {3, 1, {1, 2, 3}, 30},
                           {4, 2, {32}, 160},
                           {5, 2, {31}, 140}}) {
        EXPECT_EQ(tower.GetIdEnemiesSpawn(is.level, is.floor), is.enemies) << is.level;
        Stats stats = tower.GetStatsEnemy(is.level, is.floor);
        EXPECT_FLOAT_EQ(stats.GetStat(StatType::health), is.health) << is.level;
        EXPECT_FLOAT_EQ(stats.GetStat(StatType::move_speed), 1);
    }
}

TEST(TowerTables, RewardsGrowWithTheRealLevel) {
    const TowerConfigData tower = SmallTower();
    for (auto [level, stones] : {std::pair(1, 11), {5, 11}, {7, 13}, {11, 15}}) {
        std::vector<ResourceItem> rewards = tower.GetRewardFloor(level, 1);
        ASSERT_EQ(rewards.size(), 1u);
        EXPECT_EQ(rewards[0].Quantity, stones) << level;
    }
    EXPECT_EQ(tower.GetRewardFloor(3, 2)[0].Id, 1);
}

}
