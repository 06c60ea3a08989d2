#include "battle/bonuses/hero_config_data.h"
#include "growth/heroes/hero_detail_config_data.h"
#include "growth/heroes/player_upgrade_config_data.h"
#include "tests/battle/battle_tables.h"
#include "tests/engine/engine_fixture.h"

namespace {

TEST_F(EngineTest, HeroCardsShowTheStatsThatTheBattleUses) {
    const auto& cards = Table<HeroDetailConfigData>();
    for (const HeroBaseStatsCsv& hero : Table<HeroConfigData>().heroBaseStatsMap) {
        const HeroConfigCsv& card = cards.heroConfigMap.Get(hero.id);
        EXPECT_EQ(card.weaponId, hero.idWeapon);
        EXPECT_FLOAT_EQ(Stats(hero.statsBonus).GetStat(card.bonusStatType), card.bonusValue);
        EXPECT_TRUE(cards.heroUnlockConditionMap.Find(hero.id));
    }
}

TEST_F(EngineTest, HeroLevelsRaiseHealthAndAttackInTurn) {
    const auto& levels = Table<PlayerUpgradeConfigData>();
    struct Case {
        int level, attackSteps, healthSteps;
        StatType raised;
    };
    for (const Case& given : {Case{0, 0, 0, StatType::attack}, Case{1, 0, 1, StatType::health},
                              Case{2, 1, 1, StatType::attack}, Case{3, 1, 2, StatType::health}}) {
        SCOPED_TRACE(given.level);
        StatBuffData buff = levels.GetStatBuffData(given.level);
        EXPECT_FLOAT_EQ(buff.attackBuff, 0.03f * static_cast<float>(given.attackSteps));
        EXPECT_FLOAT_EQ(buff.healthBuff, 0.03f * static_cast<float>(given.healthSteps));
        EXPECT_EQ(levels.GetUpgradeStatTypeCsv(given.level).statType, given.raised);
    }
    EXPECT_EQ(levels.GetUpgradeDataCost(4).deathCoinCost, 40);
}

}
