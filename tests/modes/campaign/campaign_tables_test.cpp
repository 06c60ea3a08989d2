#include "battle/bonuses/hero_config_data.h"
#include "battle/weapons/weapon_config_data.h"
#include "modes/campaign/run/campaign_config_data.h"
#include "modes/campaign/run/campaign_reward_config_data.h"
#include "modes/campaign/shop/shop_campaign_csv.h"
#include "tests/battle/battle_tables.h"
#include "tests/captured_log.h"
#include "tests/player/player_fixture.h"

namespace {

using testing::ElementsAre;
using testing::SizeIs;

class CampaignTablesTest : public PlayerTest {
public:
    const CampaignConfigData& campaign = Table<CampaignConfigData>();
    const CampaignRewardConfigData& rewards = Table<CampaignRewardConfigData>();
    const ShopCampaignCsv& shop = Table<ShopCampaignCsv>();
};

TEST_F(CampaignTablesTest, EveryWaveHasEnemiesPointsAndAnOffer) {
    for (int variant : {0, 1}) {
        for (int number = 0; number <= 720; ++number) {
            const CampaignLevelConfig& level = campaign.GetCampaignLevelConfig(variant, number);
            ASSERT_EQ(level.level, number);
            for (int wave = 1; wave <= level.numberWave; ++wave) {
                SCOPED_TRACE(fmt::format("level {}, wave {}", number, wave));
                const auto& enemies = campaign.GetWaveLayoutConfig(level.GetWaveLayoutId(wave)).enemies;
                const WavePointConfig& points = campaign.GetWavePointConfig(level.numberWave, wave - 1);
                ASSERT_FALSE(enemies.empty());
                EXPECT_EQ(points.waveId, wave);
                EXPECT_GE(points.minPoint, std::ranges::min_element(enemies, {}, [](const auto& enemy) {
                                               return enemy.enemyPoint;
                                           })->enemyPoint);
                EXPECT_EQ(campaign.IsEnemyBoss(enemies[0].enemyId), number >= 1 && wave == level.numberWave);
                EXPECT_THAT(campaign.GetRarityWeaponsSpawn(level.numberWave, wave), SizeIs(wave < 5 ? 3 : 4));
                EXPECT_EQ(campaign.GetRarityWeaponsSpawnExtra(wave), RarityEnum::NONE);
            }
        }
    }
}

TEST_F(CampaignTablesTest, LevelsRepeatWithoutLevelZero) {
    auto read = [&](int level) { return campaign.GetCampaignLevelConfig(1, level).level; };
    EXPECT_THAT((std::vector{read(-2), read(720), read(721), read(1440), read(1441)}),
                ElementsAre(0, 720, 1, 720, 1));
    CapturedLog log;
    EXPECT_EQ(campaign.GetCampaignLevelConfig(7, 20).level, 20);
    EXPECT_THAT(log.lines, SizeIs(1));  // there is no variant 7
    EXPECT_EQ(campaign.GetCampaignLevelConfig(-1, 20).level, 20);
    EXPECT_THAT(log.lines, SizeIs(1));
}

// The values lie on straight lines between a few levels. Stages of different lengths have different lines.
TEST_F(CampaignTablesTest, HealthGrowsFromWaveToWave) {
    for (auto [level, health] : std::vector<std::pair<int, float>>{
             {2, 6}, {3, 6.5f}, {10, 15}, {15, 22.5f}, {47, 130.5f}, {58, 118.8f}, {60, 150}, {61, 183.8f}}) {
        EXPECT_FLOAT_EQ(campaign.GetCampaignLevelConfig(0, level).scaleHpWave, health) << level;
    }
}

TEST_F(CampaignTablesTest, EnemiesGrowWithLevelAndWave) {
    EXPECT_FLOAT_EQ(campaign.CalulateHpEnemy(0, 0, 1, 9), 9);
    EXPECT_FLOAT_EQ(campaign.CalulateHpEnemy(0, 0, 3, 9), 15);
    EXPECT_FLOAT_EQ(campaign.CalulateHpEnemy(0, 20, 2, 9), 110);
    EXPECT_FLOAT_EQ(campaign.CalulateDameLevel(20, 3), 9.9f);
}

// With each hero, there are weapons of each rarity to offer.
TEST_F(CampaignTablesTest, NoHeroLocksAWholeRarity) {
    const auto& weapons = Table<WeaponConfigData>();
    const auto& heroes = Table<HeroConfigData>().heroBaseStatsMap;
    for (const HeroBaseStatsCsv& equipped : heroes) {
        std::vector<int> locked = campaign.GetWeaponsIdLock();
        for (const HeroBaseStatsCsv& hero : heroes) {
            if (hero.id != 101 && hero.id != equipped.id) locked.push_back(hero.idWeapon);
        }
        for (RarityEnum rarity : {RarityEnum::COMMON, RarityEnum::RARE, RarityEnum::EPIC}) {
            EXPECT_TRUE(weapons.GetRandomWeaponByRarity(rarity, WeaponSpecial::None, locked)) << equipped.id;
        }
    }
}

TEST_F(CampaignTablesTest, ALostRunPaysForItsWaves) {
    struct Case {
        int value, wavesPass, allWaves;
        bool winReward;
        int paid;
    };
    for (const Case& given : {Case{10, 3, 9, false, 3}, Case{2, 3, 4, false, 2}, Case{2, 1, 4, false, 0},
                              Case{10, 10, 9, false, 20}, Case{10, 10, 9, true, 27}}) {
        // At level 4, a stage that was won adds two steps of 5. A lost one adds none.
        int growth = given.wavesPass > given.allWaves ? 5 : 0;
        CampaignRewardConfig config{.id = 2,
                                    .levelRange = 2,
                                    .valueRewardTranslation = growth,
                                    .rewardBonusLevel = 7,
                                    .baseMinValueReward = given.value,
                                    .baseMaxValueReward = given.value};
        EXPECT_EQ(config.GetReward(4, given.wavesPass, given.allWaves, given.winReward).Quantity, given.paid);
    }
}

TEST_F(CampaignTablesTest, FirstWinsPayMoreFromLevelToLevel) {
    auto paid = [&](int level) {
        std::vector<std::pair<int, int>> items;
        for (const ResourceItem& item : rewards.GetResourceItemsFirstWinForRandomBluePrint(level)) {
            items.emplace_back(item.Id, item.Quantity);
        }
        return items;
    };
    using Item = std::pair<int, int>;
    EXPECT_THAT(paid(0), ElementsAre());
    EXPECT_THAT(paid(2), ElementsAre(Item(4, 6)));
    EXPECT_THAT(paid(3), ElementsAre(Item(4, 12), Item(10, 1), Item(12, 5)));
    EXPECT_THAT(paid(23), ElementsAre(Item(4, 24), Item(10, 2), Item(12, 5)));
    Start();
    int blueprints = 0;
    for (const ResourceItem& item : rewards.GetResourceItemsFirstWin(23)) {
        if (item.Id >= 5 && item.Id <= 8) blueprints += item.Quantity;
    }
    EXPECT_EQ(blueprints, 5);
}

TEST_F(CampaignTablesTest, AContinuedRunHasTheEffectsOfAllPurchases) {
    ShopOptionConfigCsv attack{
        .effectType = EffectType::stat_change, .limitBaseValue = 0.5f, .limitLevelUp = 0.25f};
    EXPECT_FLOAT_EQ(attack.GetEffectData(1, false).effectValue, 0.5f);
    EXPECT_FLOAT_EQ(attack.GetEffectData(3, false).effectValue, 0.25f);
    EXPECT_FLOAT_EQ(attack.GetEffectData(3, true).effectValue, 1);
    EXPECT_FLOAT_EQ(attack.GetEffectValueByLevel(3), 1);

    int slots = shop.GetIdMoreSlot();
    EXPECT_EQ(slots, 4);
    EXPECT_FLOAT_EQ(shop.GetEffectData(slots, 3, false).effectValue, 1);
    EXPECT_FLOAT_EQ(shop.GetEffectData(slots, 3, true).effectValue, 3);
    EXPECT_EQ(shop.GetEffectData(3, 1, false).effectDuration, 0);
}

}
