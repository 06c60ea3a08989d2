#pragma once
#include "base/enum_text.h"

#define GAMEPLAY_MODES(X) X(campaign, 0) X(dungeon, 1) X(explore, 2) X(tower, 3)
DEFINE_ENUM(GameplayMode, GAMEPLAY_MODES)

#define WAVE_TYPES(X) X(shop, 0) X(battle, 1) X(boss, 2)
DEFINE_ENUM(WaveType, WAVE_TYPES)

// `exit`: the game was closed during the battle.
#define BATTLE_RESULTS(X) X(exit, -1) X(lose, 0) X(win, 1)
DEFINE_ENUM(BattleResult, BATTLE_RESULTS)

// Speeds of the battle.
#define TYPE_SPEEDS(X) X(X1, 1) X(X2, 2) X(X3, 3)
DEFINE_ENUM(TypeSpeed, TYPE_SPEEDS)

// A wave is over or the battle closes, so the effects of spells disappear.
struct DespawnEffectMessage {};

// A stage was won, for the first time or again.
struct PassCampaignMessage {
    int LevelPass;  // the next level
};
