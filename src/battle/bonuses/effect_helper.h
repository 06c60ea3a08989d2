#pragma once
#include "battle/bonuses/effect_data.h"
#include "words/stats.h"

// Applies bonuses to a number. It first adds up the amounts of each calculation type, then applies the types
// one after the other, additions before factors. So two bonuses of 10 % make 20 %, in any order.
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

    // Returns the stats with these effects, which must all change stats. A missing stat counts as 0.
    static Stats GetStatChangeFromEffects(const std::vector<EffectData>& effects, const Stats& baseStats);
};
