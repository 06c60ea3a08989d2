#pragma once
#include "battle/bonuses/effect_data.h"
#include "words/stats.h"

// What bonuses make of a number: amounts of one kind are summed, then the kinds take their turns, additions
// before factors. So two bonuses of 10 % are 20 %, in whatever order they came.
class EffectHelper {
public:
    using Sums = std::map<CalculationType, float>;

    static float CalculateEffectValue(float baseValue, const Sums& sums);
    static float CalculateEffectValue(float baseValue, CalculationType calculation, float amount) {
        return CalculateEffectValue(baseValue, Sums{{calculation, amount}});
    }
    static float CalculateEffectValue(float baseValue, const EffectData& effect) {
        return CalculateEffectValue(baseValue, effect.effectCalculation, effect.effectValue);
    }
    static float CalculateEffectValue(float baseValue, const std::vector<EffectData>& effects);

    // The stats with effects that change stats; one that is missing counts from 0.
    static Stats GetStatChangeFromEffects(const std::vector<EffectData>& effects, const Stats& baseStats);
};
