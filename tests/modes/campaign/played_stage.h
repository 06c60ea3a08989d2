#pragma once
#include "modes/campaign/bag/item_grid_campaign.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/app/played_game.h"
#include "tests/captured_log.h"
#include "tests/test.h"

// Plays a stage by taps and drags, and looks at what the player sees.
class PlayedStage : public testing::Test {
public:
    PlayedStage() { EXPECT_TRUE(game.PassUntilMainScreen()); }

    static bool IsShown(std::string_view path) {
        Object* object = PlayedGame::Find(path);
        return object && object->IsActive();
    }
    static ItemGridCampaign& Bag() {
        return *PlayedGame::Find("screen_campaign/bag")->Find<ItemGridCampaign>();
    }
    // From the menu until the first chest has been opened.
    // Only a new player is taught by the first stage.
    void PlayUntilPacking(bool isNewPlayer = false) {
        if (!isNewPlayer) Single<CampaignService>().SetTutDone();
        game.Pass(1);
        ASSERT_TRUE(game.Tap("screen_main_menu/play"));
        ASSERT_TRUE(game.PassUntil([] { return IsShown("screen_campaign/battle"); }));
        game.Pass(1);
    }
    void Drag(Vector2 from, Vector2 to) {
        game.Touch(InputEvent::Kind::PointerDown, from);
        game.PassFrame();
        constexpr int steps = 5;
        for (int step = 1; step <= steps; ++step) {
            game.Touch(InputEvent::Kind::PointerMove, Lerp(from, to, static_cast<float>(step) / steps));
            game.PassFrame();
        }
        game.Touch(InputEvent::Kind::PointerUp, to);
        game.PassFrame();
    }

    TemporaryFolder folder;
    CapturedLog log;
    PlayedGame game{folder.path};
};
