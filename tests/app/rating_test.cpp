#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "engine/preferences.h"
#include "lobby/popups/rate_us_service.h"
#include "lobby/tutorial/tutorial_service.h"
#include "tests/app/taps.h"

namespace {

class Rating : public Taps {
public:
    Rating() : Taps(1, false) {}

    void BeAsked() {
        for (const auto& [lesson, name] : EnumList<TutorialFeatureType>::items) {
            PlayerService::TutorialService().CheatDoneTutorial(lesson);
        }
        PlayerService::CampaignService().CheatLevelMaxCampaign(5);
        constexpr double flights = 60;  // seconds; the icons of new features fly first
        WorldMessenger::Pub(CloseModeMessage{GameplayMode::campaign});
        ASSERT_TRUE(game.PassUntil([] { return PlayedGame::Find("activity_rate_us"); }, flights));
        game.Pass(1);
    }
};

TEST_F(Rating, TheStoreAsksForStarsAndRemembersThem) {
    BeAsked();
    TapTwice("activity_rate_us/rate");
    bool isHomeAsleep = !Single<GameplayModeController>().IsOpen() && UIService::IsCloseAllModals();
    EXPECT_TRUE(isHomeAsleep) << "a battle or another window has opened behind the question";
    EXPECT_FALSE(game.Tap("activity_rate_us/rate")) << "the store's question lies over it";
    Tap("store_review/send");
    EXPECT_TRUE(PlayedGame::Find("store_review")) << "no star was chosen";
    Tap("store_review/star_4");
    Tap("store_review/send");
    EXPECT_FALSE(PlayedGame::Find("activity_rate_us"));
    EXPECT_EQ(Single<Preferences>().Get("store_review_stars"), "4");
    Restart();
    PlayerService::CampaignService().CheatLevelMaxCampaign(6);
    EXPECT_FALSE(PlayerService::RateUsService().ShowPopup());
}

TEST_F(Rating, FeedbackOpensItsPage) {
    BeAsked();
    Tap("activity_rate_us/feedback");
    EXPECT_THAT(Single<DeviceActions>().webAddress, testing::EndsWith("/pages/feedback.html"));
    EXPECT_FALSE(PlayedGame::Find("activity_rate_us"));
}

TEST_F(Rating, TheQuestionStaysOpenIfTheStoreDoesNotAsk) {
    BeAsked();
    for (const char* trouble : {"refuse", "fail"}) {
        Single<Preferences>().Set("store_review", trouble);
        Tap("activity_rate_us/rate");
        EXPECT_FALSE(PlayedGame::Find("store_review"));
    }
    Tap("activity_rate_us/close");
    EXPECT_FALSE(PlayedGame::Find("activity_rate_us"));
}

}
