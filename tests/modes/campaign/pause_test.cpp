#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "economy/money/money_service.h"
#include "modes/waves/screen_waves.h"
#include "player/settings/setting_service.h"
#include "tests/modes/campaign/played_stage.h"
#include "ui/label.h"

namespace {

class Pause : public PlayedStage {
public:
    static std::string Value(int row) {
        return PlayedGame::Find("modal_stat_campaign/rows")
            ->Children()[row]
            ->FindObject("value")
            ->Find<Label>()
            ->Text();
    }
};

// Attack is shown in percent, health in points. The first row is a hidden sample.
TEST_F(Pause, ShowsTheBonusesBoughtFromMerchants) {
    PlayUntilPacking();
    CampaignService& campaign = PlayerService::CampaignService();
    PlayerService::MoneyService().SetMoney(MoneyType::gold, 1000);
    constexpr int whetstone = 1, breakfast = 2, sidePocket = 4;
    for (int level : {1, 2}) campaign.CheckBuyShopItem(whetstone, level, {});
    campaign.CheckBuyShopItem(breakfast, 1, {});
    campaign.CheckBuyShopItem(sidePocket, 1, {});
    ASSERT_TRUE(game.Tap("screen_campaign/setting"));
    game.Pass(1);
    EXPECT_EQ(Value(1), "100% <color=#BAE85C>+20%</color>");
    EXPECT_EQ(Value(2), "100 <color=#BAE85C>+15</color>");
    EXPECT_EQ(Value(3), "10%");
    EXPECT_EQ(log.Text(), "");
}

TEST_F(Pause, SwitchesTheSoundAndLeadsHome) {
    PlayUntilPacking();
    ASSERT_TRUE(game.Tap("screen_campaign/setting"));
    game.Pass(1);
    for (auto [button, isOn] : {std::pair("sound", &SettingService::IsEnableSoundEffect),
                                {"music", &SettingService::IsEnableBmg},
                                {"vibration", &SettingService::IsEnableVibration}}) {
        ASSERT_TRUE(game.Tap(fmt::format("modal_stat_campaign/{}", button)));
        EXPECT_FALSE((PlayerService::SettingService().*isOn)()) << button;
    }
    ASSERT_TRUE(game.Tap("modal_stat_campaign/quit"));
    game.Pass(1);
    ASSERT_TRUE(game.Tap("activity_confirm_noti/yes"));
    EXPECT_TRUE(
        game.PassUntil([] { return PlayedGame::CanTouchMainScreen() && IsShown("screen_main_menu"); }));
    EXPECT_EQ(log.Text(), "");
}

TEST_F(Pause, TheWayBackPausesAndGoesOn) {
    PlayUntilPacking();
    for (bool isPaused : {true, false, true, false}) {
        game.PressBack();
        game.Pass(1);
        EXPECT_EQ(IsShown("modal_stat_campaign"), isPaused);
    }
    // Behind a window that lies over the battle, no other one opens.
    UIService::OpenActivity(ActivityType::activity_lose_campaign).Forget();
    game.Pass(1);
    game.PressBack();
    game.Pass(1);
    EXPECT_FALSE(IsShown("modal_stat_campaign"));
    EXPECT_EQ(log.Text(), "");
}

// The player pauses in the frame of the last death, or while the result is opening.
TEST_F(Pause, ComesTooLateOnceTheStageIsWon) {
    PlayUntilPacking();
    ASSERT_TRUE(game.Tap("screen_campaign/battle"));
    ASSERT_TRUE(game.PassUntil([] { return Single<GameplayModeController>().IsFight(); }));
    const ScreenWaves& screen = *PlayedGame::Find("screen_campaign")->Find<ScreenWaves>();
    screen.btnSetting->onClick.Raise();
    screen.btnCheatWin->onClick.Raise();
    screen.btnSetting->onClick.Raise();
    game.Pass(2);
    EXPECT_FALSE(PlayedGame::Find("modal_stat_campaign"));
    EXPECT_TRUE(IsShown("activity_win_campaign"));
    EXPECT_EQ(log.Text(), "");
}

}
