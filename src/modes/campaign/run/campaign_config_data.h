#pragma once
#include "battle/fighters/wave_config.h"
#include "words/weapon_types.h"

// ---- levels ----

struct LayoutPick {
    int layoutId = 0;
    std::vector<int> waveIds;  // waves that use it

    template <class F>
    void Fields(F& f) {
        FIELD_EACH(layoutId, waveIds)
        f.Refers("Campaign.Csv.CampaignConfigData", "layoutId", layoutId);
    }
};

struct CampaignLevelConfig {
    int level = 0;
    int numberWave = 1;
    float scaleHpWave = 0;  // health that an enemy gains with each wave
    std::string nameCampagin;
    std::string iconName;
    std::string bgName;
    std::vector<LayoutPick> layoutPicks;

    int GetWaveLayoutId(int waveId) const;  // -1 if the level has no such wave

    int Key() const { return level; }
    FIELDS(level, numberWave, scaleHpWave, nameCampagin, iconName, bgName, layoutPicks)
};

// One variant of the levels. Groups of players can have different variants.
struct CampaignLevelConfigs {
    int idConfig = 0;
    TableRows<CampaignLevelConfig> campaignLevelsConfig;  // from level 0, without gaps

    // After the last level they repeat from level 1 on. Level 0 is only for beginners.
    const CampaignLevelConfig& GetCampaignLevelConfig(int level) const;

    int Key() const { return idConfig; }
    FIELDS(idConfig, campaignLevelsConfig)
};

// Points for the enemies of each wave, in levels with `waveType` waves.
struct WavePointTypeConfig {
    int waveType = 0;
    std::vector<WavePointConfig> wavePointConfigs;

    int Key() const { return waveType; }
    FIELDS(waveType, wavePointConfigs)
};

struct BossMapping {
    int enemyId = 0;
    bool isBoss = false;

    int Key() const { return enemyId; }
    template <class F>
    void Fields(F& f) {
        FIELD_EACH(enemyId, isBoss)
        f.Refers("Enemies.EnemyConfigData", "enemyId", enemyId);
    }
};

// ---- chests and what they offer ----

struct WeaponSpawn {
    RarityEnum rarityWeapon = RarityEnum::NONE;
    int randomValue = 0;  // weight in the draw

    FIELDS(rarityWeapon, randomValue)
};

struct WaveWeaponConfig {
    int wayId = 0;  // the wave
    int numberWeaponSpawn = 0;
    std::vector<WeaponSpawn> weaponsRarity;

    FIELDS(wayId, numberWeaponSpawn, weaponsRarity)
};

// What the chest before each wave offers, in levels with `numberWay` waves.
struct CampaignWaveWeaponConfig {
    int numberWay = 0;
    std::vector<WaveWeaponConfig> weaponsConfig;

    int Key() const { return numberWay; }
    FIELDS(numberWay, weaponsConfig)
};

struct ChestConfig {
    int idChest = 0;
    int rateChest = 0;  // weight in the draw
    int valueGold = 0;
    int valueChip = 0;  // death coins

    int Key() const { return idChest; }
    FIELDS(idChest, rateChest, valueGold, valueChip)
};

// ---- the first level ----

struct WeaponTutorial {
    int id = 0;
    int level = 0;

    template <class F>
    void Fields(F& f) {
        FIELD_EACH(id, level)
        f.Refers("Weapon.Csv.WeaponConfigData", "id", id);
    }
};

struct LevelTutorialConfig {
    int waveEnd = 0;           // the second pool is used from this wave on
    int numberRerollFree = 0;  // for the whole level
    int numberWeapon = 0;      // offered before each wave without a script
    std::vector<int> poolWeaponsIdWaveStart;
    std::vector<int> poolWeaponsIdWaveEnd;
    std::vector<WeaponTutorial> weaponsWave1;
    std::vector<WeaponTutorial> weaponsWave2;
    std::vector<WeaponTutorial> weaponsWave2Reroll;

    int GetRanIdWeapon(int wave) const;

    template <class F>
    void Fields(F& f) {
        FIELD_EACH(waveEnd, numberRerollFree, numberWeapon, poolWeaponsIdWaveStart, poolWeaponsIdWaveEnd,
                   weaponsWave1, weaponsWave2, weaponsWave2Reroll)
        for (auto* pool : {&poolWeaponsIdWaveStart, &poolWeaponsIdWaveEnd}) {
            for (int id : *pool) f.Refers("Weapon.Csv.WeaponConfigData", "pool", id);
        }
    }
};

// ---- the table ----

// All tables of the campaign. Old saves and remote settings can name a variant, wave or id that does not
// exist: then the nearest entry is used, or an empty one.
struct CampaignConfigData {
    static constexpr std::string_view Key = "Campaign.Csv.CampaignConfigData";
    float powerUpHpLevel = 0;    // health that enemies gain with each level
    float powerUpDameLevel = 0;  // share of their attack that they gain with each level
    int waveToShop = 3;          // waves from one shop to the next; 0 for none, -1 for one before each
    int levelToUnlockBooster = 5;
    int levelTutorial = 0;
    int numberRevive = 1;  // revives that the player can buy in a run
    int goldReroll1st = 0;
    int indexGoldReroll = 0;  // gold that each paid reroll adds to the price
    std::vector<int> itemsIdLock;
    LevelTutorialConfig levelTutorialConfig;

    bool HasVariant(int index) const { return _campaignLevelConfigs.Find(index) != nullptr; }
    // A negative variant means the first.
    const CampaignLevelConfig& GetCampaignLevelConfig(int index, int level) const;
    float CalulateHpEnemy(int index, int level, int wave, float hp) const;
    float CalulateDameLevel(int level, float dame) const {
        return (powerUpDameLevel * static_cast<float>(level) + 1) * dame;
    }
    const WaveLayoutConfig& GetWaveLayoutConfig(int layoutId) const {
        return _waveLayoutConfigs.Get(layoutId);
    }
    const WavePointConfig& GetWavePointConfig(int typeId, int waveId) const;  // `waveId` counts from 0
    bool IsEnemyBoss(int enemyId) const { return _bossMappings.Get(enemyId).isBoss; }

    // Draws a rarity for each item that is offered before a wave.
    std::vector<RarityEnum> GetRarityWeaponsSpawn(int numberWay, int currentWay) const;
    // NONE: the extra item is a copy of an item in the bag.
    RarityEnum GetRarityWeaponsSpawnExtra(int wayId) const;
    ChestConfig GetChestReward() const;  // drawn by weight
    ChestConfig GetChestReward(int id) const { return _campaignChestConfigs.Get(id); }
    static ChestConfig GetChestStartGame() { return {.idChest = 0}; }
    static ChestConfig GetChestOldGame() { return {.idChest = -1}; }
    std::vector<int> GetWeaponsIdLock() const { return itemsIdLock; }

    template <class F>
    void Fields(F& f) {
        FIELD_EACH(powerUpHpLevel, powerUpDameLevel, waveToShop, levelToUnlockBooster, levelTutorial,
                   numberRevive, goldReroll1st, indexGoldReroll, itemsIdLock, levelTutorialConfig)
        f(_campaignChestConfigs, "campaignChestConfigs");
        f(_waveWeaponConfigs, "waveWeaponConfigs");
        f(_wavePointTypeConfig, "wavePointTypeConfig");
        f(_bossMappings, "bossMappings");
        f(_waveLayoutConfigs, "waveLayoutConfigs");
        f(_campaignLevelConfigs, "campaignLevelConfigs");
        for (int id : itemsIdLock) f.Refers("Weapon.Csv.WeaponConfigData", "itemsIdLock", id);
    }

private:
    TableRows<ChestConfig> _campaignChestConfigs;
    TableRows<CampaignWaveWeaponConfig> _waveWeaponConfigs;
    TableRows<WavePointTypeConfig> _wavePointTypeConfig;
    TableRows<BossMapping> _bossMappings;
    TableRows<WaveLayoutConfig> _waveLayoutConfigs;
    TableRows<CampaignLevelConfigs> _campaignLevelConfigs;
};
