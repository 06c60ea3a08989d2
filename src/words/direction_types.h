#pragma once
#include "base/enum_text.h"
#include "base/fields.h"

// Features that buttons lead to.
#define DIRECTION_TYPES(X) \
    X(none, -1) \
    X(equipment, 0) \
    X(skill, 1) \
    X(dungeon, 2) \
    X(shop, 3) \
    X(explore, 4) \
    X(campaign, 5) \
    X(tower, 6) \
    X(pet, 7) \
    X(hero, 8) \
    X(mine, 9) \
    X(lucky_cart, 10)
DEFINE_ENUM(DirectionType, DIRECTION_TYPES)

// Where a button leads, as it is written in tables.
struct DirectionConfig {
    DirectionType directionType = DirectionType::none;
    int targetDirection = -1;  // a part of the feature; -1 for none

    FIELDS(directionType, targetDirection)
};
