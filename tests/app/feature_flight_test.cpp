#include "tests/app/played_game.h"
#include "tests/test.h"

namespace {

// The icon of a new feature flies to its tab, or to its button on the home.
TEST(FeatureFlight, EndsAtTheButtonOfTheFeature) {
    TemporaryFolder folder;
    PlayedGame game(folder.path);
    ASSERT_TRUE(game.PassUntilMainScreen());
    PlayerService::CampaignService().CheatLevelMaxCampaign(9);
    ASSERT_TRUE(game.Tap("screen_main_menu/bar/hero")) << "the home looks again when it is entered";
    game.Pass(1);
    ASSERT_TRUE(game.Tap("screen_main_menu/bar/campaign"));
    game.Pass(1);
    for (auto [feature, button] : {std::pair(FeatureType::gear, "screen_main_menu/bar/equipment"),
                                   {FeatureType::collection, "screen_main_menu/collection"},
                                   {FeatureType::dungeon_relic, "screen_main_menu/dungeon"},
                                   {FeatureType::pet_build, "screen_main_menu/challenge"}}) {
        bool hasArrived = false;
        WorldMessenger::Pub(ForceShowFeatureFlyMessage{feature, [&] { hasArrived = true; }});
        ASSERT_TRUE(game.PassUntil([&] { return hasArrived; }));
        Vector2 landed = PlayedGame::Find("activity_reward_fly/landing")->WorldPosition();
        Vector2 middle = PlayedGame::Find(button)->Find<UiRect>()->WorldBox().Center();
        EXPECT_NEAR(landed.x, middle.x, 1) << button;
        EXPECT_NEAR(landed.y, middle.y, 1) << button;
    }
}

}
