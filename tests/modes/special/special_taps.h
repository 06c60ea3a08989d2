#pragma once
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "core/sound/audio_utils.h"
#include "economy/money/money_service.h"
#include "modes/campaign/campaign_messages.h"
#include "tests/app/played_game.h"
#include "tests/captured_log.h"
#include "tests/economy/ads/watched_videos.h"
#include "tests/test.h"

// A player who has just reached the dungeons or the tower, and taps his way through them.
class SpecialTaps : public testing::Test {
public:
    explicit SpecialTaps(int campaignLevel) {
        EXPECT_TRUE(game.PassUntilMainScreen());
        PlayerService::CampaignService().CheatLevelMaxCampaign(campaignLevel);
        constexpr double untilAllHaveFlown = 30;
        game.Pass(untilAllHaveFlown);
    }

    void Tap(std::string_view path, double seconds = 1) {
        EXPECT_TRUE(game.Tap(path)) << path;
        game.Pass(seconds);
    }
    // Both within one frame.
    void TapTwice(std::string_view path, double seconds = 1) {
        Vector2 place = PlaceOf(path);
        game.Touch(InputEvent::Kind::PointerDown, place);
        game.Touch(InputEvent::Kind::PointerUp, place);
        Tap(path, seconds);
    }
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
    static bool IsOpen(std::string_view path) {
        const Object* object = PlayedGame::Find(path);
        return object && object->IsActive();
    }
    static Vector2 PlaceOf(std::string_view path) {
        return PlayedGame::Find(path)->Find<UiRect>()->WorldBox().Center();
    }
    static std::string TextOf(std::string_view path) { return PlayedGame::Find(path)->Find<Label>()->Text(); }
    static int Money(MoneyType type) { return PlayerService::MoneyService().GetMoney(type); }

    TemporaryFolder folder;
    PlayedGame game{folder.path};
    CapturedLog log;
};
