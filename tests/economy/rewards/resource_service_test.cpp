#include "economy/rewards/resource_service.h"
#include "economy/rewards/resource_routes.h"
#include "tests/player/player_fixture.h"
#include "windows/service/ui_service.h"

namespace {

class ResourceServiceTest : public PlayerTest {
public:
    ResourceServiceTest() { Start(); }
    static ResourceItem Money(MoneyType type, int quantity) {
        return {ResourceType::money, ToNumber(type), quantity};
    }
    void Add(const ResourceItem& item, ResourceFromType from = ResourceFromType::normal) {
        ResourceService::Add(item, EarnSource::shop, "pack", from, false);
    }
    // Returns the name of each event together with its last value, which is the amount that is left.
    std::vector<std::string> Reports() {
        std::vector<std::string> reports;
        for (const std::string& event : analytics.events) {
            reports.push_back(event.substr(0, event.find(' ')) + event.substr(event.rfind(':')));
        }
        return reports;
    }
};

TEST_F(ResourceServiceTest, GrantsInOrderAndReportsTheNewBalance) {
    std::vector<std::string> taken;
    ResourceRoutes::Join(ResourceType::hero,
                         {.Add = [&](const ResourceItem& item) { taken.push_back(item.ToString()); }});
    PlayerService::MoneyService().AddMoney(MoneyType::death_coin, 1, false);
    ResourceService::AddAll({Money(MoneyType::gem, 100),
                             {ResourceType::hero, 105, 1},
                             {ResourceType::bonus_money, ToNumber(MoneyType::death_coin), 10}},
                            EarnSource::shop, "pack", ResourceFromType::normal, true);
    EXPECT_THAT(taken, testing::ElementsAre("ResourceItem, hero, 105, 1, none, 0"));
    EXPECT_EQ(PlayerService::MoneyService().GetValueBonus(MoneyType::death_coin), 10);
    EXPECT_THAT(Reports(), testing::ElementsAre("earn_resource:\"100\"}", "earn_resource:\"0\"}",
                                                "earn_resource:\"0\"}"));
}

TEST_F(ResourceServiceTest, TheReportDependsOnTheOrigin) {
    bool isAdFree = false;
    Single<FeatureCalls>().CanActiveRemoveAd = [&] { return isAdFree; };
    Add(Money(MoneyType::gem, 1), ResourceFromType::ads);
    isAdFree = true;
    Add(Money(MoneyType::gem, 1), ResourceFromType::ads);
    Add(Money(MoneyType::gem, 1), ResourceFromType::iap);
    Add(Money(MoneyType::gem, 1), ResourceFromType::cheat);
    Add(Money(MoneyType::gold, 30));
    Add({ResourceType::weapon, 3, 1});  // no feature accepts weapons
    EXPECT_EQ(PlayerService::MoneyService().GetMoney(MoneyType::gold), 30);
    EXPECT_THAT(Reports(), testing::ElementsAre("earn_resource:\"1\"}", "buy_resource:\"2\"}",
                                                "buy_resource:\"3\"}", "earn_resource:\"0\"}"));
}

TEST_F(ResourceServiceTest, EveryPieceOfGearIsGranted) {
    int pieces = 0;
    ResourceRoutes::Join(ResourceType::gear_armor,
                         {.Add = [&](const ResourceItem& item) { pieces += item.Quantity; }});
    Add({ResourceType::gear_armor, 3, 2, ResourceRarity::rare, 0});
    Add({ResourceType::gear_armor, 3, 0, ResourceRarity::rare, 0});
    EXPECT_EQ(pieces, 3);
}

TEST_F(ResourceServiceTest, CostsAreTakenAndReported) {
    Add(Money(MoneyType::gem, 10));
    PlayerService::MoneyService().ChangeValueBonus(MoneyType::gem, 30);
    analytics.events.clear();
    EXPECT_FALSE(ResourceService::IsEnoughResource(Money(MoneyType::gem, 11)));
    ResourceService::SubAll({Money(MoneyType::gem, 4),
                             {ResourceType::bonus_money, ToNumber(MoneyType::gem), 20},
                             {ResourceType::hero, 101, 1}},
                            SpendSource::shop, "");
    EXPECT_EQ(PlayerService::MoneyService().GetValueBonus(MoneyType::gem), 10);
    EXPECT_THAT(Reports(), testing::ElementsAre("spend_resource:\"6\"}", "spend_resource:\"0\"}"));
}

TEST_F(ResourceServiceTest, RandomRewardsAreDrawnAndBonusesAdded) {
    PlayerService::MoneyService().AddMoney(MoneyType::gem, 0, false);
    PlayerService::MoneyService().ChangeValueBonus(MoneyType::gem, 10);
    std::vector<ResourceItem> raw{Money(MoneyType::gem, 100),
                                  Money(MoneyType::blueprint_random, 3),
                                  {ResourceType::lucky_gem_bag, 0, 5},
                                  {ResourceType::pet_random, 0, 2, ResourceRarity::rare, 0},
                                  {ResourceType::hero, 104, 1}};
    std::vector<ResourceItem> converted = ResourceService::GetRewardConverted(raw, true);
    ASSERT_EQ(converted.size(), 8u);
    EXPECT_EQ(converted[0].Quantity, 110);
    EXPECT_EQ(raw[0].Quantity, 110);
    for (size_t index : {1, 2, 3}) {
        EXPECT_EQ(converted[index].Quantity, 1);
        EXPECT_TRUE(std::ranges::count(ResourceService::MoneyBlueSprintTypes,
                                       static_cast<MoneyType>(converted[index].Id)));
    }
    EXPECT_TRUE(ResourceService::IsChip(converted[4]));
    EXPECT_THAT(converted[4].Quantity, testing::AllOf(testing::Ge(100), testing::Le(500)));
    EXPECT_EQ(converted[6].ToString(), "ResourceItem, pet, -1, 1, rare, 0");
    EXPECT_TRUE(ResourceService::GetRandomBlueSprint(0).empty());
}

TEST_F(ResourceServiceTest, EqualRewardsAddUp) {
    std::vector<ResourceItem> items{Money(MoneyType::gem, 10),
                                    {ResourceType::gear_armor, 3, 1, ResourceRarity::rare, 1},
                                    Money(MoneyType::gem, 7),
                                    {ResourceType::gear_armor, 3, 1, ResourceRarity::common, 0}};
    std::vector<ResourceItem> combined = ResourceService::CombineResources(items);
    ASSERT_EQ(combined.size(), 2u);
    EXPECT_EQ(combined[0].Quantity, 17);
    EXPECT_EQ(combined[1].ToString(), "ResourceItem, gear_armor, 3, 2, rare, 1");
    EXPECT_EQ(items[0].Quantity, 10);
}

TEST_F(ResourceServiceTest, KnowsTheRarityOfEveryReward) {
    EXPECT_EQ(ResourceService::GetRarity(ResourceType::money, ToNumber(MoneyType::ever_stone)),
              ResourceRarity::legendary);
    EXPECT_EQ(ResourceService::GetRarity(ResourceType::remove_ad, 77), ResourceRarity::rare);
    EXPECT_EQ(ResourceService::GetRarity(ResourceType::hero, 77), ResourceRarity::none);
    EXPECT_EQ(ResourceService::GetRarity(ResourceType::none, 0), ResourceRarity::none);
}

}
