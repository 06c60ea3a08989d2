#pragma once
#include "base/enum_text.h"

// The rarity of weapons.
#define RARITY_ENUMS(X) X(NONE, -1) X(COMMON, 0) X(RARE, 1) X(EPIC, 2)
DEFINE_ENUM(RarityEnum, RARITY_ENUMS)

// What a weapon does when it hits.
#define WEAPON_EFFECT_TYPES(X)                                                                             \
    X(NONE, 0)                                                                                             \
    X(ATTACK, 1) X(FREEZE, 2) X(HEAL, 3) X(SHIELD, 4) X(COIN, 5) X(BLAST, 6) X(POISON, 7) X(LIFE_STEAL, 8) \
        X(SLOW, 9) X(CURSED, 10) X(PUSH_BACK, 11)
DEFINE_ENUM(WeaponEffectType, WEAPON_EFFECT_TYPES)
