#pragma once
#include "base/fields.h"
#include "base/std.h"

// How a window shows an enemy.
struct EnemyPreview {
    int enemyId = 0;
    std::string enemySkinData;  // key of its skeleton
    std::string enemySkinName;
    std::string animIdle;
    float scalePreview = 1;

    int Key() const { return enemyId; }
    FIELDS(enemyId, enemySkinData, enemySkinName, animIdle, scalePreview)
};
