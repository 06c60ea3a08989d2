#include "economy/vip_card/vip_card_service.h"

#include "economy/rewards/resource_routes.h"
#include "economy/store/iap_service.h"
#include "platform/store.h"
#include "tests/player/player_fixture.h"
#include "tests/windows/seen_windows.h"

namespace {

using enum VipCardType;
constexpr double DAY = 24 * 3600;

// A game that sells the cards. JoinBenefits() adds the benefits, and `benefits` counts the active ones.
class VipCardServiceTest : public PlayerTest {
public:
    VipCardServiceTest() : PlayerTest({RegisterStore, RegisterVipCard}) {
        Single<Store>().ask = nullptr;  // payments succeed at once
        Start();
        Single<IAPService>().Initialize();
        PassFrame();
    }
    void JoinBenefits() {
        for (ResourceType type : {ResourceType::bonus_ticket_dungeon, ResourceType::skip_explore,
                                  ResourceType::bonus_time_afk_reward, ResourceType::bonus_reward_explore}) {
            ResourceRoutes::Join(type, {.Add = [this](const ResourceItem&) { ++benefits; },
                                        .Sub = [this](const ResourceItem&) { --benefits; }});
        }
    }
    int TakeGems() {
        int gems = PlayerService::MoneyService().GetMoney(MoneyType::gem);
        return gems - std::exchange(_gems, gems);
    }

    int benefits = 0;
    SeenWindows windows{{"modal_show_rewards"}};
    VipCardService& cards = PlayerService::VipCardService();

private:
    int _gems = 0;
};

TEST_F(VipCardServiceTest, GiftsComeOnceADay) {
    for (int day = 0; day < 3; ++day) {
        EXPECT_TRUE(cards.GetNotification());
        for (int tap = 0; tap < 2; ++tap) {
            cards.ClaimedDailyReward();
            cards.ClaimedVipCardDaily(lifetime);
        }
        EXPECT_EQ(TakeGems(), 10);
        EXPECT_FALSE(cards.GetNotification());
        PassDays(1);
    }
}

TEST_F(VipCardServiceTest, ACardWithABenefitThatTheGameLacksIsNotSold) {
    EXPECT_FALSE(Single<IAPService>().CanBuy("vip_month"));
    EXPECT_FALSE(cards.BuyVipCard(monthly));
    JoinBenefits();
    EXPECT_TRUE(Single<IAPService>().CanBuy("vip_month"));
    EXPECT_FALSE(Single<IAPService>().CanBuy("vip_mine"));
}

TEST_F(VipCardServiceTest, ASecondMonthExtendsTheFirstAndBenefitsCountOnce) {
    JoinBenefits();
    Buy("vip_month");
    EXPECT_EQ(TakeGems(), 500);
    EXPECT_EQ(benefits, 3);
    EXPECT_EQ(cards.GetTimeRemaining(monthly).TotalSeconds(), 29 * DAY + 14 * 3600) << "from midnight on";
    PassDays(10);
    Buy("vip_month");
    EXPECT_EQ(TakeGems(), 500);
    EXPECT_EQ(benefits, 3);
    for (int tap = 0; tap < 2; ++tap) cards.ClaimedVipCardDaily(monthly);
    EXPECT_EQ(TakeGems(), 60);
    PassDays(49);
    EXPECT_TRUE(cards.IsHaveVipCard(monthly));

    // The card ends and is bought again before the game has noticed.
    clock.Advance(DAY);
    EXPECT_FALSE(cards.IsHaveVipCard(monthly));
    Buy("vip_month");
    EXPECT_EQ(benefits, 3);
    PassDays(31);
    EXPECT_EQ(benefits, 0);
    EXPECT_FALSE(cards.CanClaimedVipCardDaily(monthly));
}

TEST_F(VipCardServiceTest, ACardThatEndedWithAFastClockDoesNotMakeTheNextOneLonger) {
    JoinBenefits();
    Buy("vip_month");
    PassDays(400);
    EXPECT_EQ(benefits, 0);
    PassDays(-360);
    PassDays(1);
    Buy("vip_month");
    EXPECT_EQ(benefits, 3);
    EXPECT_LE(cards.GetTimeRemaining(monthly).Days(), 30);
}

TEST_F(VipCardServiceTest, TheLifetimeCardStays) {
    JoinBenefits();
    Buy("vip_life");
    EXPECT_EQ(TakeGems(), 800);
    EXPECT_FALSE(Single<IAPService>().CanBuy("vip_life"));
    PassDays(4000);
    cards.UpdatePlayerCollection();  // reads the save again
    EXPECT_EQ(benefits, 1) << "the other one is a percent of money";
    EXPECT_FALSE(cards.ClaimedVipCardDaily(lifetime).empty());
    EXPECT_EQ(TakeGems(), 30);
}

}
