#include "battle/bonuses/effect_data.h"
#include "core/text/localize_service.h"
#include "tests/engine/engine_fixture.h"
#include "words/resource_types.h"
#include "words/weapon_types.h"

namespace {

using EffectTexts = EngineTest;

TEST_F(EffectTexts, ShowTheValueOfEachBonus) {
    Single<LocalizeService>().Initialize().Forget();
    struct Case {
        EffectType type;
        int targetId;
        float value;
        std::string_view shortText;
        std::string_view longText;
        CalculationType calculation = CalculationType::add;
    };
    using enum EffectType;
    for (const Case& text : {
             Case{stat_change, ToNumber(StatType::attack), 0.07f, "+7% Attack", "Attack +7%"},
             {stat_change, ToNumber(StatType::lucky), 0.0034f, "+0.34% Luck", "Luck +0.34%"},
             {stat_change, ToNumber(StatType::backpack_slot), 2, "+2 Bag Cell", "Bag Cell +2"},
             {stat_change, ToNumber(StatType::health), 0.5f, "+50% Health", "Health -50%",
              CalculationType::multiply_percent},
             {add_money_start_game, ToNumber(MoneyType::gold), 20, "Gold at the start of each battle: +20",
              "Gold at the start of each battle: +20"},
             {kill_enemy_to_heal, 12, 0.02f, "Every 12 kills heal 2%", "Every 12 kills heal 2%"},
             {cooldown_weapon_reduce, ToNumber(WeaponSpecial::Blast), 0.1f,
              "Blast weapons cool down 10% faster", "Blast weapons cool down 10% faster"},
         }) {
        EffectData effect(text.type, text.value, text.calculation, EffectTarget::hero, -1, 0, text.targetId,
                          false, 0, 0);
        EXPECT_EQ(effect.GetShortDescription(), text.shortText);
        EXPECT_EQ(effect.GetDescription(), text.longText);
    }
}

}
