#pragma once
#include "base/table_rows.h"
#include "battle/grid/grid_cell.h"
#include "battle/weapons/weapon_records.h"
#include "words/dungeon_types.h"
#include "words/resource_item.h"

// ---- levels and enemies ----

struct WaveDungeonConfig {
    int layoutId = 0;  // of the campaign; lists the possible enemies
    int wavePoint = 0;

    template <class F>
    void Fields(F& f) {
        FIELD_EACH(layoutId, wavePoint)
        f.Refers("Campaign.Csv.CampaignConfigData", "layoutId", layoutId);
    }
};

struct DungeonLevelConfig {
    int level = 0;
    int numberWave = 0;
    float powerEnemyPoint = 1;  // factor for the enemies' health and attack
    std::vector<WaveDungeonConfig> wavesConfig;

    FIELDS(level, numberWave, powerEnemyPoint, wavesConfig)
};

struct DungeonConfigCsv {
    int idWeapon = 0;
    int levelWeapon = 0;
    int posWeaponX = 0, posWeaponY = 0;
    float numberEnemyPointUpgrade = 0;  // added to `powerEnemyPoint` for each level after the last row
    TypeDungeon typeDungeon = TypeDungeon::coming_soon;
    int indexBg = 0;
    std::vector<DungeonLevelConfig> dungeonLevelConfigs;  // from level 1, without gaps

    TypeDungeon Key() const { return typeDungeon; }
    template <class F>
    void Fields(F& f) {
        FIELD_EACH(idWeapon, levelWeapon, posWeaponX, posWeaponY, numberEnemyPointUpgrade, typeDungeon,
                   indexBg, dungeonLevelConfigs)
        f.Refers("Weapon.Csv.WeaponConfigData", "idWeapon", idWeapon);
    }
};

struct DungeonConfigData {
    static constexpr std::string_view Key = "Dungeon.DungeonConfigData";
    GridCell sizeGrid;  // for dungeons and the tower
    TableRows<DungeonConfigCsv> dungeonConfigs;

    // Levels and waves count from 1. A level after the last row has the waves of this row, and stronger
    // enemies.
    DungeonLevelConfig GetConfigLevel(TypeDungeon type, int level) const;
    WaveDungeonConfig GetConfigWave(TypeDungeon type, int level, int wave) const;
    void Loaded() const;

    FIELDS(sizeGrid, dungeonConfigs)
};

// ---- rewards ----

// How a reward grows after the last row, once in `numberLevelCalculate` levels.
#define TYPE_CALCULATES(X) X(Linear, 0) X(Exponential, 1) X(Pow, 2)
DEFINE_ENUM(TypeCalculate, TYPE_CALCULATES)

struct DungeonRewardLevelCsv {
    int level = 0;
    std::vector<ResourceItemCsv> reward;

    int Key() const { return level; }
    FIELDS(level, reward)
};

struct DungeonRewardCsv {
    TypeDungeon typeDungeon = TypeDungeon::coming_soon;
    int maxLevelDungeon = 0;
    // One entry for each reward in the last row.
    std::vector<int> numberLevelCalculate;  // levels until it grows again; 0: never
    std::vector<TypeCalculate> typeCalculate;
    std::vector<float> numberUp;
    TableRows<DungeonRewardLevelCsv> rewardConfigs;

    std::vector<ResourceItem> GetRewards(int level) const;

    TypeDungeon Key() const { return typeDungeon; }
    FIELDS(typeDungeon, maxLevelDungeon, numberLevelCalculate, typeCalculate, numberUp, rewardConfigs)

private:
    int Grow(size_t place, int quantity, int levels) const;
};

struct DungeonRewardConfigData {
    static constexpr std::string_view Key = "Dungeon.DungeonRewardConfigData";
    TableRows<DungeonRewardCsv> dungeonRewradConfigs;

    // Returns a copy that the caller can change.
    std::vector<ResourceItem> GetReward(TypeDungeon type, int level) const {
        return dungeonRewradConfigs.Get(type).GetRewards(level);
    }
    // Returns -1 if the dungeon has no rewards.
    int GetMaxLevel(TypeDungeon type) const {
        const DungeonRewardCsv* row = dungeonRewradConfigs.Find(type);
        return row ? row->maxLevelDungeon : -1;
    }
    void Loaded() const;

    FIELDS(dungeonRewradConfigs)
};
