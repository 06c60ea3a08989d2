#include "battle/bonuses/effect_helper.h"

float EffectHelper::CalculateEffectValue(float baseValue, const Sums& sums) {
    float result = baseValue;
    auto apply = [&](CalculationType calculation, auto change) {
        if (auto sum = sums.find(calculation); sum != sums.end()) result = change(sum->second);
    };
    apply(CalculationType::add, [&](float sum) { return result + sum; });
    apply(CalculationType::sub, [&](float sum) { return result - sum; });
    apply(CalculationType::multiply_percent, [&](float sum) { return result * sum; });
    apply(CalculationType::multiply_add, [&](float sum) { return result + result * sum; });
    apply(CalculationType::multiply_sub, [&](float sum) { return std::max(result - result * sum, 0.0f); });
    return result;
}

float EffectHelper::CalculateEffectValue(float baseValue, const std::vector<EffectData>& effects) {
    Sums sums;
    for (const EffectData& effect : effects) sums[effect.effectCalculation] += effect.effectValue;
    return CalculateEffectValue(baseValue, sums);
}

Stats EffectHelper::GetStatChangeFromEffects(const std::vector<EffectData>& effects, const Stats& baseStats) {
    std::map<StatType, Sums> changes;
    for (const EffectData& effect : effects) {
        changes[static_cast<StatType>(effect.effectTargetId)][effect.effectCalculation] += effect.effectValue;
    }
    Stats changed = baseStats;
    for (const auto& [stat, sums] : changes) {
        changed.ReplaceStat(stat, CalculateEffectValue(changed.GetStat(stat), sums));
    }
    return changed;
}
