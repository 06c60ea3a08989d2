#pragma once
#include "base/enum_text.h"

#define CHARACTER_TYPES(X) X(Player, 0) X(Enemy, 1)
DEFINE_ENUM(CharacterType, CHARACTER_TYPES)

// The rank of an enemy.
#define TYPE_ENEMIES(X) X(NORMAL, 0) X(ELITE, 1) X(BOSS, 2)
DEFINE_ENUM(TypeEnemy, TYPE_ENEMIES)

// What an enemy is weak against. FREEZE kills it at once, BLAST forces it out of the ground.
#define COUNTER_BY_TYPES(X) X(NONE, 0) X(FREEZE, 1) X(BLAST, 2)
DEFINE_ENUM(CounterByType, COUNTER_BY_TYPES)

// What a fighter is doing.
#define CHARACTER_STATE_TYPES(X) \
    X(Spawn, 0) \
    X(Attack, 1) \
    X(Die, 2) \
    X(Hurt, 3) \
    X(Idle, 4) \
    X(Run, 5) \
    X(Freeze, 6) \
    X(Jump_Back, 7) \
    X(Skull, 8) \
    X(Dig, 9)
DEFINE_ENUM(CharacterStateType, CHARACTER_STATE_TYPES)
