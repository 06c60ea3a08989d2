#pragma once
#include "base/std.h"

// How a window shows an enemy.
struct EnemyPreview {
    int enemyId = 0;
    std::string enemySkinData;  // key of its skeleton
    std::string enemySkinName;
    std::string animIdle;
    float scalePreview = 1;
    template <class F>
    void Fields(F& f) {
        f(enemyId, "enemyId");
        f(enemySkinData, "enemySkinData");
        f(enemySkinName, "enemySkinName");
        f(animIdle, "animIdle");
        f(scalePreview, "scalePreview");
    }
};
