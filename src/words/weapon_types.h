#pragma once
#include "base/enum_text.h"

// The rarity of weapons.
#define RARITY_ENUMS(X) X(NONE, -1) X(COMMON, 0) X(RARE, 1) X(EPIC, 2)
DEFINE_ENUM(RarityEnum, RARITY_ENUMS)

#define WEAPON_TYPES(X) X(ATTACK, 0) X(DEFENSE, 1) X(OTHER, 2)
DEFINE_ENUM(WeaponType, WEAPON_TYPES)

// The special kind of a weapon. Bonuses use it to name the weapons that they strengthen.
#define WEAPON_SPECIALS(X) \
    X(None, 0) \
    X(Freeze, 1) \
    X(Poison, 2) \
    X(Cursed, 3) \
    X(LifeSteal, 4) \
    X(Shield, 5) \
    X(Heal, 6) \
    X(Heavy, 7) \
    X(Blast, 8)
DEFINE_ENUM(WeaponSpecial, WEAPON_SPECIALS)

// The target of a weapon.
#define TARGET_TYPES(X) \
    X(PLAYER, 0) \
    X(CLOSEST_ENEMY, 1) \
    X(RANDOM_ENEMY, 2) \
    X(HIGHEST_HP_ENEMY, 3) \
    X(LOWEST_HP_ENEMY, 4) \
    X(HIGHEST_DMG_ENEMY, 5)
DEFINE_ENUM(TargetType, TARGET_TYPES)

// How the hero uses a weapon: throws it in an arc, throws it straight, or shoots with it.
#define TYPE_ATTACKS(X) X(THROW, 0) X(STRAIGHT_THROW, 1) X(SHOOT, 2)
DEFINE_ENUM(TypeAttack, TYPE_ATTACKS)

// What a weapon does when it hits.
#define WEAPON_EFFECT_TYPES(X) \
    X(NONE, 0) \
    X(ATTACK, 1) \
    X(FREEZE, 2) \
    X(HEAL, 3) \
    X(SHIELD, 4) \
    X(COIN, 5) \
    X(BLAST, 6) \
    X(POISON, 7) \
    X(LIFE_STEAL, 8) \
    X(SLOW, 9) \
    X(CURSED, 10) \
    X(PUSH_BACK, 11)
DEFINE_ENUM(WeaponEffectType, WEAPON_EFFECT_TYPES)
