#pragma once
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "core/sound/audio_utils.h"
#include "modes/campaign/campaign_messages.h"
#include "tests/app/taps.h"
#include "tests/captured_log.h"
#include "tests/economy/ads/watched_videos.h"

// A player who has just opened the dungeons or the tower, and plays them by taps.
class SpecialTaps : public Taps {
public:
    using Taps::Taps;

    void PassUntilFight() {
        EXPECT_TRUE(game.PassUntil([] { return Single<GameplayModeController>().IsFight(); }));
    }
    void Quit() {
        game.PressBack();
        game.Pass(1);
        Tap("modal_stat_special_mode/quit");
        Tap("activity_confirm_noti/yes", 3);
        ExpectMainMenu();
    }
    void ExpectMainMenu() {
        EXPECT_TRUE(
            game.PassUntil([this] { return !game.OpenWindow() && PlayedGame::CanTouchMainScreen(); }));
        EXPECT_FALSE(Single<GameplayModeController>().IsOpen());
        EXPECT_EQ(AudioUtils::CurrentBgMusic(), AudioClipName::bgm);
        EXPECT_EQ(log.Text(), "");
    }

    static ManagerModeBase& Mode() { return *ManagerModeBase::instance(); }
    CapturedLog log;
};
