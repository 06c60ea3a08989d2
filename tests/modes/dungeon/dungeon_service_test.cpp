#include "modes/dungeon/dungeon_service.h"

#include "economy/rewards/resource_routes.h"
#include "engine/tables.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/player/player_fixture.h"

namespace {

using enum TypeDungeon;

// ---- how rewards and enemies grow past the last row ----

struct Growth {
    TypeCalculate rule;
    int step;
    float up;
    int last, levelsPast, expected;
};

TEST(DungeonTables, RewardsGrowPastTheLastRow) {
    using enum TypeCalculate;
    for (const Growth& each : {Growth{Linear, 2, 50, 100, 1, 100},
                               {Linear, 2, 50, 100, 3, 150},
                               {Linear, 2, 50, 100, 4, 200},
                               {Linear, 0, 50, 100, 4, 100},
                               {Exponential, 1, 1.1f, 100, 2, 121},
                               {Pow, 1, 1.5f, 10, 2, 178}}) {
        DungeonRewardCsv row{
            .numberLevelCalculate = {each.step}, .typeCalculate = {each.rule}, .numberUp = {each.up}};
        for (int level = 1; level <= 10; ++level) {
            row.rewardConfigs.push_back({level, {{ResourceType::money, 1, level == 10 ? each.last : level}}});
        }
        EXPECT_EQ(row.GetRewards(10 + each.levelsPast).front().Quantity, each.expected)
            << ToText(each.rule) << " " << each.levelsPast;
        EXPECT_EQ(row.GetRewards(4).front().Quantity, 4);
    }
}

// ---- the service ----

class DungeonServiceTest : public PlayerTest {
public:
    DungeonServiceTest() : PlayerTest({RegisterCampaign, RegisterDungeon}) { Start(); }

    static void SetKeys(TypeDungeon dungeon, int keys) {
        PlayerService::MoneyService().SetMoney(DungeonService::GetDungeonKey(dungeon), keys);
    }
    std::vector<int> Keys() const {
        std::vector<int> keys;
        for (TypeDungeon dungeon :
             {gem_dungeon, death_coin_dungeon, relic_dungeon, trait_dungeon, pet_dungeon}) {
            keys.push_back(Money(DungeonService::GetDungeonKey(dungeon)));
        }
        return keys;
    }
    int Level(TypeDungeon dungeon) const { return dungeons.GetCurrentDungeonLevel(dungeon, false); }

    DungeonService& dungeons = PlayerService::DungeonService();
};

TEST_F(DungeonServiceTest, EachDayFillsTheKeysAndKeepsAdditionalOnes) {
    EXPECT_THAT(Keys(), testing::ElementsAre(0, 2, 2, 2, 2));
    const ResourceItem ticket(ResourceType::bonus_ticket_dungeon, 0, 3);
    ResourceRoutes::Find(ticket.ResourceType)->Add(ticket);
    EXPECT_THAT(Keys(), testing::ElementsAre(0, 5, 5, 5, 5));
    SetKeys(death_coin_dungeon, 1);
    SetKeys(relic_dungeon, 7);
    dungeons.OnDungeonWatchAdSuccess(death_coin_dungeon);
    PassDays(1);
    EXPECT_THAT(Keys(), testing::ElementsAre(0, 5, 7, 5, 5));
    EXPECT_EQ(dungeons.GetDungeonWatchAdNumber(death_coin_dungeon), 0);
    ResourceRoutes::Find(ticket.ResourceType)->Sub(ticket);
    EXPECT_THAT(Keys(), testing::ElementsAre(0, 5, 7, 5, 5));
    SetKeys(pet_dungeon, 0);
    PassDays(1);
    EXPECT_THAT(Keys(), testing::ElementsAre(0, 5, 7, 5, 2));
}

TEST_F(DungeonServiceTest, OnlyTheFirstVictoryUnlocksTheNextLevel) {
    dungeons.CheatLevelDungeon(relic_dungeon, 5);
    dungeons.SetSelectedDungeonLevel(relic_dungeon, 3);
    EXPECT_EQ(dungeons.OnDungeonWin(relic_dungeon).front().Quantity, 21);
    EXPECT_EQ(Level(relic_dungeon), 5);
    EXPECT_EQ(Money(MoneyType::key_dungeon_relic), 1);

    const int last = dungeons.GetMaxLevel(relic_dungeon);
    dungeons.CheatLevelDungeon(relic_dungeon, last);
    dungeons.SetSelectedDungeonLevel(relic_dungeon, last);
    dungeons.OnDungeonWin(relic_dungeon);
    EXPECT_EQ(Level(relic_dungeon), last + 1);
    EXPECT_EQ(dungeons.GetCurrentDungeonLevel(relic_dungeon, true), last);
    dungeons.SetSelectedDungeonLevel(relic_dungeon, last);
    EXPECT_EQ(dungeons.OnDungeonWin(relic_dungeon).front().Quantity, 15 + 3 * (last - 1));
    EXPECT_EQ(Level(relic_dungeon), last + 1);
}

TEST_F(DungeonServiceTest, AVictoryOpensTheTraits) {
    constexpr int chapterOfTraits = 18;
    PlayerService::CampaignService().CheatLevelMaxCampaign(chapterOfTraits);
    const UnlockFeatureService& features = PlayerService::UnlockFeatureService();
    EXPECT_FALSE(features.IsUnlocked(FeatureType::trait));
    int opened = 0;
    ISubscription opening = WorldMessenger::Sub<UnlockNewFeatureMessage>(
        [&](const UnlockNewFeatureMessage& message) { opened += message.FeatureType == FeatureType::trait; });
    dungeons.OnDungeonWin(trait_dungeon);
    EXPECT_TRUE(features.IsUnlocked(FeatureType::trait));
    EXPECT_EQ(opened, 1);
}

}
