#include "growth/power/player_stat_service.h"

#include "tests/player/player_fixture.h"
#include "tests/stat_effect.h"

namespace {

TEST_F(PlayerTest, TheHeroHasTheBonusesOfAllFeatures) {
    Start();
    EffectService& bonuses = PlayerService::EffectService();
    PlayerStatService& hero = PlayerService::PlayerStatService();
    float attack = hero.GetPlayerStat(StatType::attack);
    EXPECT_EQ(bonuses.GetStatBuffString(StatType::attack), "0%");

    GiveEffects({StatEffect(StatType::attack, .1f),
                 StatEffect(StatType::health, .5f, CalculationType::multiply_add)});
    EffectData poison(EffectType::spawn_poision_aoe, 1, CalculationType::add, EffectTarget::enemy, -1, 5, 0,
                      false, 0, 0);
    GiveEffects({StatEffect(StatType::attack, .025f), StatEffect(StatType::backpack_slot, 2), poison},
                EffectSource::Pets);

    EXPECT_FLOAT_EQ(hero.GetPlayerStat(StatType::attack), attack + .125f);
    EXPECT_FLOAT_EQ(hero.GetMaxHealth(), 150);
    EXPECT_EQ(bonuses.GetStatBuffString(StatType::attack), "12%") << "halves go to the even number";
    EXPECT_EQ(bonuses.GetStatBuffString(StatType::backpack_slot), "2%");
    EXPECT_EQ(bonuses.GetEffectData(EffectTarget::hero).size(), 4u);
    EXPECT_EQ(bonuses.GetEffectValue(EffectType::spawn_poision_aoe), 1);

    // The stats that the hero would have with other bonuses.
    EXPECT_FLOAT_EQ(hero.CalculatedStats({StatEffect(StatType::attack, 1)}).GetStat(StatType::attack),
                    attack + 1);
    EXPECT_FLOAT_EQ(hero.GetPlayerStat(StatType::attack), attack + .125f);
}

}
