#include "economy/ads/ads_service.h"
#include "economy/vip_card/vip_card_service.h"
#include "lobby/afk_reward/afk_reward_service.h"
#include "lobby/community/community_service.h"
#include "lobby/daily_reward/modal_daily_reward.h"
#include "tests/app/taps.h"
#include "tests/disk_moments.h"

namespace {

// Takes gifts as players do: with hasty taps, at midnight, and in games that are killed.
class GiftTaps : public Taps {
public:
    void Claim(std::string_view path) {
        TapHastily(path);
        game.Pass(3);
        while (game.OpenWindow() && game.OpenWindow()->Key() == "modal_show_rewards") {
            game.PressBack();
            game.Pass(2);
        }
    }
    void OpenCalendar() {
        Tap("screen_main_menu/menu/open");
        Tap("screen_main_menu/menu/daily_reward");
    }
    void OpenIdleReward() {
        Tap("screen_main_menu/explore");
        game.Pass(1);
        Tap("modal_explore/idle_reward");
    }
    static AfkRewardService& Idle() { return PlayerService::AfkRewardService(); }
    static DailyRewardService& Calendar() { return PlayerService::DailyRewardService(); }
};

TEST_F(GiftTaps, ABadgeLeadsToTheUnlockedCalendar) {
    constexpr std::string_view dot = "screen_main_menu/menu/open/badge/dot";
    Tap("screen_main_menu/menu/open");
    EXPECT_TRUE(game.Tap("screen_main_menu/menu/daily_reward"));
    EXPECT_FALSE(IsShown("modal_daily_reward"));
    EXPECT_FALSE(IsShown(dot));
    PlayerService::CampaignService().CheatLevelMaxCampaign(3);
    EXPECT_TRUE(IsShown(dot));
    Reach(3);
    OpenCalendar();
    const auto* window = PlayedGame::Find("modal_daily_reward")->Find<ModalDailyReward>();
    EXPECT_EQ(window->dailyRewardItems.size(), Calendar().GetDailyRewardData().size());
    Claim("modal_daily_reward/day_1/claim");
    EXPECT_TRUE(IsShown(dot)) << "the community's gift is left";
    PlayerService::CommunityService().ClaimRewards();
    EXPECT_FALSE(IsShown(dot));
}

TEST_F(GiftTaps, TheCalendarShowsTheNextDayAtMidnight) {
    Reach(12);
    OpenCalendar();
    int keys = Money(MoneyType::silver_key), gems = Money(MoneyType::gem);
    Claim("modal_daily_reward/day_1/claim");
    EXPECT_EQ(Money(MoneyType::silver_key), keys + 2);
    EXPECT_TRUE(IsShown("modal_daily_reward/day_1/taken"));
    EXPECT_FALSE(IsShown("modal_daily_reward/day_2/claim"));
    PassMidnight();
    Claim("modal_daily_reward/day_2/claim");
    EXPECT_EQ(Money(MoneyType::gem), gems + 50);
    PassMidnight();
    PassMidnight();
    EXPECT_TRUE(IsShown("modal_daily_reward/day_3/claim"));
    EXPECT_FALSE(IsShown("modal_daily_reward/day_4/claim"));
    Tap("modal_daily_reward/day_3/claim");
    PassMidnight();  // while the rewards are shown
    game.PressBack();
    game.Pass(2);
    Claim("modal_daily_reward/day_4/claim");
    EXPECT_EQ(Calendar().GetDailyRewardState(4), RewardState::CLAIMED);
    EXPECT_EQ(Calendar().GetDailyRewardState(5), RewardState::NOT_AVAILABLE);
}

TEST_F(GiftTaps, TheMonthlyCardLetsTheHeroEarnLonger) {
    Reach(12);
    Tap("screen_main_menu/explore");
    game.Pass(1);
    EXPECT_EQ(Read("modal_explore/card_state"), "Not active");
    EXPECT_TRUE(PlayerService::VipCardService().BuyVipCard(VipCardType::monthly));
    EXPECT_EQ(Read("modal_explore/card_state"), "Active");
    EXPECT_EQ(Idle().GetMaxTimeAfk(), 12 * 3600);
}

TEST_F(GiftTaps, TheIdleRewardPaysOnceAndItsVideosComeBackAtMidnight) {
    Reach(12);
    PlayerService::AdsService().OnAddNewRemoveAd(30);  // without ads, each video ends at once
    constexpr std::string_view dot = "screen_main_menu/explore/badge/dot";
    EXPECT_FALSE(IsShown(dot));
    Idle().CheatTimeAfk(30 * 3600);
    game.Pass(11);
    EXPECT_TRUE(IsShown(dot));
    OpenIdleReward();
    EXPECT_EQ(Read("modal_afk_reward/time"), "08:00:00 (full)");
    int coins = Money(MoneyType::death_coin), shown = std::stoi(Read("modal_afk_reward/coins"));
    EXPECT_EQ(shown, 96);
    Claim("modal_afk_reward/claim");
    EXPECT_EQ(Money(MoneyType::death_coin), coins + shown);
    EXPECT_EQ(Read("modal_afk_reward/coins"), "0");
    game.Tap("modal_afk_reward/claim");
    EXPECT_EQ(Money(MoneyType::death_coin), coins + shown) << "there is nothing yet";
    for (int hurry = 0; hurry < 2 && Idle().CanClaimedAd(); ++hurry) Claim("modal_afk_reward/video");
    EXPECT_EQ(Money(MoneyType::death_coin), coins + shown + 2 * 24);
    EXPECT_EQ(Read("modal_afk_reward/offer"), "+2 h of rewards\n(0/2)");
    PassMidnight();
    EXPECT_EQ(Read("modal_afk_reward/offer"), "+2 h of rewards\n(2/2)");
}

TEST_F(GiftTaps, DevelopersCanAddIdleTime) {
    Reach(12);
    Object& cheats =
        Instantiate(*Single<Templates>().Find("cheat_afk_reward"),
                    &UIService::GetScreen<ScreenView>(ScreenType::screen_main_menu)->GetObject());
    game.Pass(0.5);
    Tap("cheat_afk_reward/seconds");
    Single<Input>().Add({.kind = InputEvent::Kind::Text, .text = "7200"});
    Tap("cheat_afk_reward/add");
    EXPECT_EQ(Idle().GetTimeAfk() / 60, 120);
    cheats.Destroy();
}

TEST_F(GiftTaps, ArePaidOnceWheneverTheGameIsKilled) {
    Reach(12);
    Idle().CheatTimeAfk(30 * 3600);
    int coins = Money(MoneyType::death_coin), keys = Money(MoneyType::silver_key);
    DiskMoments moments{folder.path};
    Calendar().ClaimReward();
    Idle().ClaimRewardTimeAfk();
    for (int video = 0; video < 2; ++video) Idle().ClaimRewardTimeAfkAd();
    moments.Take();
    moments.Stop();
    for (const std::string& left : moments.Choose(DiskMoments::KillsOr(5))) {
        Start(left);
        EXPECT_EQ(Money(MoneyType::silver_key), keys + (Calendar().CanClaim() ? 0 : 2));
        int videos = (Money(MoneyType::death_coin) - coins) % 96 / 24;
        EXPECT_EQ(Money(MoneyType::death_coin), coins + (Idle().CanClaimReward() ? 0 : 96) + videos * 24);
        EXPECT_EQ(Idle().GetContentAd(), fmt::format("+2 h of rewards\n({}/2)", 2 - videos));
    }
}

}
