#pragma once
#include "battle/bonuses/effect_data.h"

class CharacterBridge;

// Applies bonuses to a fighter while they run. The table in the .cpp file has one row for each type.
struct RunningEffects {
    // Returns false for types that only other features read.
    static bool Exists(EffectType type);
    static void Enter(CharacterBridge& owner, const EffectData& effect);
    static void Exit(CharacterBridge& owner, const EffectData& effect);  // undoes what Enter() did
    // Called at each interval, for effects that have one.
    static void OnIntervalTrigger(CharacterBridge& owner, const EffectData& effect);
};
