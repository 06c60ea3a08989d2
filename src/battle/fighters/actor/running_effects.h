#pragma once
#include "battle/bonuses/effect_data.h"

class CharacterBridge;

// What bonuses do to a fighter while they run on him. Each kind is one row of the table in the .cpp file.
struct RunningEffects {
    // False for kinds that only other features read.
    static bool Exists(EffectType type);
    static void Enter(CharacterBridge& owner, const EffectData& effect);
    static void Exit(CharacterBridge& owner, const EffectData& effect);  // takes back what Enter gave
    // Again and again, for an effect with an interval.
    static void OnIntervalTrigger(CharacterBridge& owner, const EffectData& effect);
};
