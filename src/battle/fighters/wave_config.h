#pragma once
#include "base/table_rows.h"

// An enemy that a wave may hold.
struct WaveLayoutEnemyConfig {
    int enemyId = 0;
    int rate = 1;          // how often it is drawn, compared with the others
    float enemyPoint = 1;  // what it takes of the wave's points

    template <class F>
    void Fields(F& f) {
        FIELD_EACH(enemyId, rate, enemyPoint)
        f.Refers("Enemies.EnemyConfigData", "enemyId", enemyId);
    }
};

struct WaveLayoutConfig {
    int layoutId = 0;
    std::vector<WaveLayoutEnemyConfig> enemies;

    int Key() const { return layoutId; }
    template <class F>
    void Fields(F& f) {
        FIELD_EACH(layoutId, enemies)
        f.Id(layoutId);
    }
};

// How many points a wave spends on enemies.
struct WavePointConfig {
    int waveId = 0;
    float minPoint = 0;
    float maxPoint = 0;

    FIELDS(waveId, minPoint, maxPoint)
};
