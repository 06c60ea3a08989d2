#pragma once
#include "base/enum_text.h"
#include "base/table_rows.h"
#include "words/resource_item.h"

struct MineConstant {
    static constexpr int ROW = 6;
    static constexpr int COLUMN = 5;
    static constexpr int MAX_CHEST_UPGRADE = 4;  // taps that can raise the grade of a chest
    static constexpr int INFINITY_LEVEL = -1;    // `maxLevel` of the last floors: no upper end
    static constexpr int DEFAULT_LEVEL = 1;
};

// How rich a floor is: S is the best.
#define MINE_FLOOR_TYPES(X) X(S, 0) X(A, 1) X(B, 2) X(C, 3)
DEFINE_ENUM(MineFloorType, MINE_FLOOR_TYPES)

// ---- floors ----

struct MineFloorConfig {
    MineFloorType floorType = MineFloorType::C;
    int minReward = 0, maxReward = 0;  // number of rewards under its bricks

    MineFloorType Key() const { return floorType; }
    FIELDS(floorType, minReward, maxReward)
};

struct MineFloorChestConfig {
    MineFloorType floorType = MineFloorType::C;
    int chestSizeX = 1, chestSizeY = 1;  // columns and rows that it covers
    ResourceRarity chestStartGrade = ResourceRarity::common;

    MineFloorType Key() const { return floorType; }
    FIELDS(floorType, chestSizeX, chestSizeY, chestStartGrade)
};

// True if the floor is one from `level` to `maxLevel`.
template <class Band>
bool HasMineFloor(const Band& band, int floor) {
    return floor >= band.level && (band.maxLevel == MineConstant::INFINITY_LEVEL || floor <= band.maxLevel);
}

struct MineRoomRate {
    MineFloorType roomType = MineFloorType::C;
    float rate = 0;

    FIELDS(roomType, rate)
};
struct MineFloorUnlockRateCsv {
    int level = 0, maxLevel = 0;
    std::vector<MineRoomRate> floors;

    int Key() const { return level; }
    FIELDS(level, maxLevel, floors)
};

// ---- rewards ----

struct ChestRarityRate {
    int number_done = 0;  // taps that raise the grade
    float rate = 0;

    FIELDS(number_done, rate)
};
struct MineChestRarityRate {
    ResourceRarity rarity = ResourceRarity::common;  // grade at the start
    std::vector<ChestRarityRate> rates;

    FIELDS(rarity, rates)
};
struct MineChestRarityRateCsv {
    int level = 0, maxLevel = 0;
    std::vector<MineChestRarityRate> rateChests;

    int Key() const { return level; }
    FIELDS(level, maxLevel, rateChests)
};

struct MineWebReward {
    int id = 0;
    float rate = 0;
    std::vector<ResourceItemCsv> rewards;  // only the first is used
    int maxValue = 0;                      // most of them on one floor; 0: no limit

    int Key() const { return id; }
    ResourceItem ToReward() const { return rewards.front().ToResourceItem(); }
    FIELDS(id, rate, rewards, maxValue)
};

struct MineChestReward {
    ResourceRarity chestGrade = ResourceRarity::common;
    std::vector<ResourceItemCsv> rewards;

    ResourceRarity Key() const { return chestGrade; }
    FIELDS(chestGrade, rewards)
};

struct MineConfigData {
    static constexpr std::string_view Key = "Mine.MineConfigData";
    int maxKey = 0;          // pickaxes refill up to this number
    float keyRegenTime = 0;  // seconds for each pickaxe
    int maxNumberWatchAdsAxe = 0;
    int axeAdRewards = 0;  // pickaxes for a video

    TableRows<MineFloorConfig> mineFloorConfigMap;
    TableRows<MineFloorChestConfig> mineFloorChestConfigMap;
    TableRows<MineFloorUnlockRateCsv> floorOpenRateMap;    // ranges of floors, the lowest first
    TableRows<MineChestRarityRateCsv> chestRarityRateMap;  // the same
    TableRows<MineWebReward> webRewardRateMap;             // under bricks
    TableRows<MineWebReward> webRewardRateIceBrick;        // in ice
    TableRows<MineChestReward> mineChestRewardMap;

    MineFloorType GetNewRandomRoom(int floor) const;
    // Draws how many taps raise the grade of the chest.
    int GetIndexChestRarity(int floor, ResourceRarity rarityFloor) const;
    // Returns fewer if all rewards have reached their `maxValue`.
    std::vector<ResourceItem> GetWebRandomReward(int numberRewards) const;
    ResourceItem GetRandomIceBrickWebReward() const;
    std::vector<ResourceItem> GetChestRewardByGrade(ResourceRarity grade) const;
    void Loaded() const;

    FIELDS(maxKey, keyRegenTime, maxNumberWatchAdsAxe, axeAdRewards, mineFloorConfigMap,
           mineFloorChestConfigMap, floorOpenRateMap, chestRarityRateMap, webRewardRateMap,
           webRewardRateIceBrick, mineChestRewardMap)
};
