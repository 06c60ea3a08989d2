#include "base/random.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/campaign/screen/tutorial_campaign.h"
#include "tests/modes/campaign/played_stage.h"
#include "tests/modes/campaign/stage_robot.h"

namespace {

// A new player in the first two waves.
class FirstStage : public PlayedStage {
public:
    FirstStage() { PlayUntilPacking(true); }

    static AnimHandDragTutorial& Hand() {
        return *PlayedGame::Find("screen_campaign/hand")->Find<AnimHandDragTutorial>();
    }
    // Drags in two steps: when an item is lifted, the others move together.
    void DragTo(Vector2 from, const std::function<Vector2()>& to) {
        game.Touch(InputEvent::Kind::PointerDown, from);
        game.PassFrame();
        game.Touch(InputEvent::Kind::PointerMove, from + Vector2{0, 20});
        game.Pass(0.4);
        game.Touch(InputEvent::Kind::PointerMove, to());
        game.PassFrame();
        game.Touch(InputEvent::Kind::PointerUp, to());
        game.Pass(0.4);
    }
    void FollowHand() {
        Handle<Object> from = Hand().PointA(), to = Hand().PointB();
        ASSERT_TRUE(to);
        if (!from) return game.TapAt(to->Find<UiRect>()->WorldBox().Center());
        EXPECT_FALSE(from->Find<InventoryItem>()->Look().IsArriving()) << "the hand points at an empty place";
        DragTo(from->WorldPosition(), [&] { return to->WorldPosition(); });
    }
    // Follows the hand until the player can go on alone. With `whims`, adds random drags.
    void PlayScript(Random* whims) {
        constexpr int patience = 40;
        for (int step = 0; step < patience && !campaign.IsDoneTutReroll(); ++step) {
            ASSERT_TRUE(game.PassUntil([] { return IsShown("screen_campaign/hand"); }, 60));
            for (int drag = 0; whims && drag < 6; ++drag) {
                auto place = [&] {
                    return Vector2{whims->Range(60.0f, 800.0f), whims->Range(240.0f, 1100.0f)};
                };
                DragTo(place(), place);
            }
            if (IsShown("screen_campaign/hand")) FollowHand();
        }
        EXPECT_TRUE(campaign.IsDoneTutReroll());
        game.Pass(1);
        EXPECT_FALSE(IsShown("screen_campaign/hand"));
        EXPECT_TRUE(game.Tap("screen_campaign/battle"));
        EXPECT_TRUE(game.PassUntil([] { return Single<GameplayModeController>().IsFight(); }));
    }

    CampaignService& campaign = PlayerService::CampaignService();
};

TEST_F(FirstStage, TheHandLeadsThroughTheFirstTwoWaves) {
    PlayScript(nullptr);
    EXPECT_EQ(log.Text(), "");
}

TEST_F(FirstStage, TheHandContinuesAfterRandomDrags) {
    Random whims(7);
    PlayScript(&whims);
}

// The player places another weapon than the merged one.
TEST_F(FirstStage, TheHandSavesTheMergedWeaponFromTheReroll) {
    auto find = [](const std::vector<InventoryItem*>& items, bool isMerged) {
        auto found = std::ranges::find_if(
            items, [&](const InventoryItem* item) { return (item->level > 0) == isMerged; });
        return found == items.end() ? nullptr : *found;
    };
    constexpr int patience = 10;
    for (int step = 0; step < patience && !find(Bag().GetWeaponUnused(), true); ++step) {
        ASSERT_TRUE(game.PassUntil([] { return IsShown("screen_campaign/hand"); }, 60));
        FollowHand();
    }
    InventoryItem* other = find(Bag().GetWeaponUnused(), false);
    ASSERT_TRUE(other);
    DragTo(other->GetObject().WorldPosition(), [&] { return *Bag().FindPlace(*other, true); });
    ASSERT_TRUE(other->isInGrid);
    ASSERT_TRUE(find(Bag().GetWeaponUnused(), true));
    game.Pass(0.5);
    EXPECT_TRUE(game.Tap("screen_campaign/reroll_free"));  // does nothing yet
    PlayScript(nullptr);
    EXPECT_TRUE(find(Bag().WeaponsInBag(), true));
}

// A player who closed the game during the first stage continues there, without a question.
TEST(FirstStageAgain, ContinuesWithItsLessons) {
    TemporaryFolder folder;
    CapturedLog log;
    std::unique_ptr<PlayedGame> game;
    auto start = [&] {
        game.reset();
        game = std::make_unique<PlayedGame>(folder.path);
        Single<StartOptions>().beginsInBattle = true;
        EXPECT_TRUE(game->PassUntilMainScreen());
        EXPECT_TRUE(game->PassUntil(StageRobot::CanPack));
        game->Pass(1);
        EXPECT_TRUE(IsShown("screen_campaign/hand"));
    };
    start();
    StageRobot(*game).Pack();
    StageRobot::Campaign().SaveOldData();
    start();
    EXPECT_GT(StageRobot::Bag().WeaponsInBag().size(), 1);
    ASSERT_TRUE(game->Tap("screen_campaign/battle"));
    ManagerModeBase::instance()->CheatWinWave();
    start();
    EXPECT_TRUE(StageRobot::Campaign().IsActiveTutorial2());
    EXPECT_EQ(StageRobot::Campaign().Run().currentRerollFree, 3);
    EXPECT_EQ(log.Text(), "");
}

}
