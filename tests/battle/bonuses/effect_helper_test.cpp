#include "battle/bonuses/effect_helper.h"

#include "tests/test.h"

namespace {

using enum CalculationType;

EffectData Change(StatType stat, CalculationType calculation, float value) {
    return {EffectType::stat_change,
            value,
            calculation,
            EffectTarget::hero,
            -1,
            0,
            static_cast<int>(stat),
            false,
            0,
            0};
}

TEST(EffectHelper, CalculationTypesAreAppliedInAFixedOrder) {
    struct Case {
        float base;
        std::vector<std::pair<CalculationType, float>> amounts;
        float result;
    };
    for (const auto& [base, amounts, result] : {
             Case{10, {}, 10},
             Case{10, {{multiply_add, 0.2f}, {add, 5}}, 18},
             Case{10, {{multiply_add, 0.1f}, {multiply_add, 0.1f}}, 12},
             Case{10, {{sub, 3}, {sub, 2}}, 5},
             Case{10, {{sub, 4}, {add, 4}}, 10},
             Case{10, {{multiply_percent, 0}}, 0},
             Case{10, {{multiply_sub, 1.5f}}, 0},
             Case{10, {{sub, 12}}, -2},
             Case{10, {{none, 7}, {add_percent, 7}}, 10},
             Case{10,
                  {{multiply_sub, 0.5f}, {multiply_percent, 3}, {multiply_add, 1}, {sub, 2}, {add, 4}},
                  36},
         }) {
        std::vector<EffectData> effects;
        for (auto [calculation, value] : amounts) {
            effects.push_back(Change(StatType::attack, calculation, value));
        }
        EXPECT_FLOAT_EQ(EffectHelper::CalculateEffectValue(base, effects), result);
        if (effects.size() == 1) {
            EXPECT_FLOAT_EQ(EffectHelper::CalculateEffectValue(base, effects[0]), result);
        }
    }
}

TEST(EffectHelper, EveryStatIsChangedByItsOwnEffects) {
    Stats base({{StatType::attack, 10}, {StatType::health, 100}});
    Stats changed = EffectHelper::GetStatChangeFromEffects(
        {Change(StatType::attack, multiply_add, 0.5f), Change(StatType::defense, add, 3),
         Change(StatType::attack, add, 2), Change(StatType::critical_chance, multiply_add, 1)},
        base);
    EXPECT_EQ(changed.allStats, (std::map<StatType, float>{{StatType::attack, 18},
                                                           {StatType::health, 100},
                                                           {StatType::defense, 3},
                                                           {StatType::critical_chance, 0}}));
    EXPECT_EQ(base.GetStat(StatType::attack), 10);
}

}
