#include "modes/campaign/bag/item_grid_campaign.h"
#include "tests/app/played_game.h"
#include "tests/captured_log.h"
#include "tests/test.h"

namespace {

// Plays a stage by taps and drags, and looks at what the player sees.
class PlayStage : public testing::Test {
public:
    PlayStage() { EXPECT_TRUE(game.PassUntilMainScreen()); }

    static bool IsShown(std::string_view path) {
        Object* object = PlayedGame::Find(path);
        return object && object->IsActive();
    }
    static ItemGridCampaign& Bag() {
        return *PlayedGame::Find("screen_campaign/bag")->Find<ItemGridCampaign>();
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

TEST_F(PlayStage, FromTheMenuToVictoryAndBack) {
    game.Pass(1);
    ASSERT_TRUE(game.Tap("screen_main_menu/play"));
    ASSERT_TRUE(game.PassUntil([] { return IsShown("screen_campaign/battle"); }));
    game.Pass(1);
    ASSERT_EQ(Bag().GetWeaponUnused().size(), 1);
    ASSERT_EQ(Bag().WeaponsInBag().size(), 1) << "the hero brings his own weapon";

    Vector2 item = Bag().GetWeaponUnused().front()->GetObject().WorldPosition();
    Drag(item, Bag()._rootSpawnItem->World().Apply({-180, -120}));
    EXPECT_EQ(Bag().WeaponsInBag().size(), 2);
    EXPECT_TRUE(Bag().GetWeaponUnused().empty());

    ASSERT_TRUE(game.Tap("screen_campaign/battle"));
    ASSERT_TRUE(game.PassUntil([] { return IsShown("activity_win_campaign/claim"); }, 40));
    game.Pass(1);
    ASSERT_TRUE(game.Tap("activity_win_campaign/claim"));
    ASSERT_TRUE(
        game.PassUntil([] { return PlayedGame::CanTouchMainScreen() && IsShown("screen_main_menu"); }));
    game.Pass(1);
    EXPECT_FALSE(PlayedGame::Find("screen_campaign"));
    EXPECT_EQ(log.Text(), "");
}

}
