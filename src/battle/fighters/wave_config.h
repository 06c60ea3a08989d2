#pragma once
#include "base/table_rows.h"

// An enemy that can appear in a wave.
struct WaveLayoutEnemyConfig {
    int enemyId = 0;
    int rate = 1;          // weight when enemies are drawn
    float enemyPoint = 1;  // costs this many of the wave's points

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

// The points that a wave spends on enemies: a random number between these two.
struct WavePointConfig {
    int waveId = 0;
    float minPoint = 0;
    float maxPoint = 0;

    FIELDS(waveId, minPoint, maxPoint)
};
