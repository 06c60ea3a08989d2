#pragma once
#include "base/table_rows.h"
#include "words/enemy_preview.h"
#include "words/stats.h"

// The helpers that a boss calls during the fight.
struct EnemyBossConfig {
    int minionId = 0;
    float timeToCallMinions = 0;  // seconds between two calls
    int minionsCallAmount = 0;

    std::vector<int> GetListEnemies() const {
        return std::vector<int>(static_cast<size_t>(std::max(minionsCallAmount, 0)), minionId);
    }

    template <class F>
    void Fields(F& f) {
        FIELD_EACH(minionId, timeToCallMinions, minionsCallAmount)
        f.Refers("Enemies.EnemyConfigData", "minionId", minionsCallAmount > 0 ? minionId : -1);
    }
};

struct EnemyBaseStatConfig {
    int enemyId = 0;
    std::vector<StatData> stats;  // attack_speed is the seconds between two attacks
    bool isBoss = false;
    EnemyBossConfig bossConfig;

    int Key() const { return enemyId; }
    template <class F>
    void Fields(F& f) {
        FIELD_EACH(enemyId, stats, isBoss, bossConfig)
        f.Id(enemyId);
    }
};

// The enemies of one variant of the campaign. Different groups of players can play different variants.
struct EnemyBaseStatConfigs {
    int idConfig = 0;
    TableRows<EnemyBaseStatConfig> enemyBaseStatMaps;

    int Key() const { return idConfig; }
    FIELDS(idConfig, enemyBaseStatMaps)
};

// Variants have the same numbers as those of the campaign. If the table does not have a variant or an enemy,
// the first one is returned.
struct EnemyConfigData {
    static constexpr std::string_view Key = "Enemies.EnemyConfigData";
    TableRows<EnemyBaseStatConfigs> enemyBaseStatsConfigs;
    TableRows<EnemyPreview> enemiesPreview;

    const EnemyBaseStatConfig& GetEnemyConfig(int variant, int enemyId) const {
        return enemyBaseStatsConfigs.GetOrFirst(variant).enemyBaseStatMaps.GetOrFirst(enemyId);
    }
    Stats GetEnemyStats(int variant, int enemyId) const {
        return Stats(GetEnemyConfig(variant, enemyId).stats);
    }
    const EnemyBossConfig& GetEnemyBossConfig(int variant, int enemyId) const {
        return GetEnemyConfig(variant, enemyId).bossConfig;
    }
    float GetAttackRangeEnemy(int variant, int enemyId) const {
        return GetEnemyStats(variant, enemyId).GetStat(StatType::attack_range);
    }
    float GetAttackSpeedEnemy(int variant, int enemyId) const {
        return GetEnemyStats(variant, enemyId).GetStat(StatType::attack_speed);
    }

    FIELDS(enemyBaseStatsConfigs, enemiesPreview)
};
