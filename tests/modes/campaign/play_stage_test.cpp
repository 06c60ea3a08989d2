#include "tests/modes/campaign/played_stage.h"

namespace {

using PlayStage = PlayedStage;

TEST_F(PlayStage, FromTheMenuToVictoryAndBack) {
    PlayUntilPacking();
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
