#pragma once
#include "base/table_rows.h"
#include "words/resource_item.h"
#include "words/stats.h"

// ---- tickets ----

struct TowerCurrencyConfig {
    int timeToAddTicket = 1;  // seconds
    int maxTicket = 0;        // refilled up to this number
    int maxAdWatchInDay = 0;  // tickets that videos bring
    int valueGemToBuy = 0;    // price of one ticket
    int numberToBuyInDay = 0;

    FIELDS(timeToAddTicket, maxTicket, maxAdWatchInDay, valueGemToBuy, numberToBuyInDay)
};

// ---- rewards ----

struct TowerReward {
    ResourceType resourceType = ResourceType::money;
    int resourceId = 0;
    int resourceValue = 0;
    ResourceRarity resourceRarity = ResourceRarity::none;
    CalculationType calculationTypeByLevel = CalculationType::none;  // with `add` it grows with the level
    int levelLinearAdd = 0;                                          // levels until it grows again
    float linearReward = 0;                                          // added each time, without its fraction

    ResourceItem ToResourceItem(int level) const;

    FIELDS(resourceType, resourceId, resourceValue, resourceRarity, calculationTypeByLevel, levelLinearAdd,
           linearReward)
};

struct TowerLevelRewardConfig {
    std::vector<TowerReward> rewardsLevelPass;  // in the chest of a cleared level
    std::vector<TowerReward> rewardsFloor;
    std::vector<TowerReward> rewardsFloorEnd;  // for the last floor of a level

    std::vector<ResourceItem> GetRewardLevelPass(int level) const { return Get(rewardsLevelPass, level); }
    std::vector<ResourceItem> GetRewardNormalByLevel(int level) const { return Get(rewardsFloor, level); }
    std::vector<ResourceItem> GetRewardEndByLevel(int level) const { return Get(rewardsFloorEnd, level); }

    FIELDS(rewardsLevelPass, rewardsFloor, rewardsFloorEnd)

private:
    static std::vector<ResourceItem> Get(const std::vector<TowerReward>& rows, int level);
};

// ---- levels ----

struct TowerFloorConfig {
    int floorId = 0;
    float enemyPowerUp = 0;  // shared between its enemies
    std::vector<int> idEnemiesSpawn;
    std::vector<StatData> statsEnemy;

    template <class F>
    void Fields(F& f) {
        FIELD_EACH(floorId, enemyPowerUp, idEnemiesSpawn, statsEnemy)
        for (int enemy : idEnemiesSpawn) f.Refers("Enemies.EnemyConfigData", "idEnemiesSpawn", enemy);
    }
};

struct TowerLevelConfig {
    int level = 0;
    int idWeapon = 0;
    int levelWeapon = 0;
    int posWeaponX = 0, posWeaponY = 0;
    std::vector<TowerFloorConfig> floors;  // from floor 1, without gaps

    // Returns the last floor if `floorId` is higher.
    const TowerFloorConfig& GetFloorConfig(int floorId) const;
    bool IsMaxFloor(int floorId) const { return floorId >= floors.back().floorId; }

    int Key() const { return level; }
    template <class F>
    void Fields(F& f) {
        FIELD_EACH(level, idWeapon, levelWeapon, posWeaponX, posWeaponY, floors)
        f.Refers("Weapon.Csv.WeaponConfigData", "idWeapon", idWeapon);
    }
};

// The tower has no end: after the last row the levels begin again, with stronger enemies.
struct TowerConfigData {
    static constexpr std::string_view Key = "Tower.TowerConfigData";
    int idBg = 0;
    int levelUnlockAuto = 0, floorUnlockAuto = 0;  // auto play is unlocked there
    TowerCurrencyConfig currencyConfig;
    TowerLevelRewardConfig towerRewards;
    float powerEnemyLinear = 0;  // added to a floor's power after each pass through all rows
    std::vector<StatType> statsEnemyScaleUp;
    TableRows<TowerLevelConfig> towerLevels;

    const TowerLevelConfig& GetConfigLevel(int level) const { return towerLevels.Get(WrapLevel(level)); }
    std::vector<ResourceItem> GetRewardFloor(int level, int floor) const;
    std::vector<ResourceItem> GetRewardPassLevel(int level) const {
        return towerRewards.GetRewardLevelPass(level);
    }
    const std::vector<int>& GetIdEnemiesSpawn(int level, int floor) const {
        return GetConfigLevel(level).GetFloorConfig(floor).idEnemiesSpawn;
    }
    Stats GetStatsEnemy(int level, int floor) const;  // the same for each enemy of the floor
    std::pair<int, int> GetPosSpawn(int level) const;
    void Loaded() const;

    FIELDS(idBg, levelUnlockAuto, floorUnlockAuto, currencyConfig, towerRewards, powerEnemyLinear,
           statsEnemyScaleUp, towerLevels)

private:
    int Count() const { return static_cast<int>(towerLevels.size()); }
    int WrapLevel(int level) const { return level > Count() ? (level - 1) % Count() + 1 : level; }
};
