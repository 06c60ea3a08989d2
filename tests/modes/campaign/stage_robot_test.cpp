#include "tests/modes/campaign/stage_robot.h"

#include "base/record.h"
#include "economy/money/money_service.h"
#include "tests/modes/campaign/played_stage.h"

namespace {

class RobotTest : public PlayedStage {
public:
    StageRobot robot{game};
};

TEST_F(RobotTest, PlaysAStageToItsEnd) {
    Single<Random>().Seed(1);
    robot.onFightOver = ExpectOrder;
    constexpr float strong = 3;
    StageRobot::Stage stage = robot.Play(3, strong);
    EXPECT_TRUE(stage.isWon);
    EXPECT_EQ(stage.waves, 9);
    EXPECT_EQ(log.Text(), "");
}

// Without new items the hero gets too weak, but each fight must end.
TEST_F(RobotTest, EveryFightEnds) {
    robot.packsOnce = true;
    for (int seed = 1; seed <= 4; ++seed) {
        SCOPED_TRACE(seed);
        Single<Random>().Seed(static_cast<uint64_t>(seed));
        EXPECT_NO_THROW(robot.Play(seed % 2, 1));
    }
}

// The game is killed at random moments, and the run continues from its last save. TRIES sets the number of
// kills.
TEST(KilledRun, ContinuesAfterEachKill) {
    TemporaryFolder folder;
    CapturedLog log;
    Random random(3);
    const int kills = TriesOr(8);
    constexpr float shortest = 5, longest = 60;
    for (int kill = 0; kill < kills; ++kill) {
        SCOPED_TRACE(kill);
        Value saved;
        {
            PlayedGame game(folder.path);
            ASSERT_TRUE(game.PassUntilMainScreen());
            StageRobot robot(game);
            CampaignService& campaign = StageRobot::Campaign();
            if (campaign.HaveOldData()) {
                const PlayerCampaign before = campaign.Run();
                game.Pass(1);
                ASSERT_TRUE(game.Tap("activity_confirm_noti/yes"));
                ASSERT_TRUE(game.PassUntil([&] { return campaign.itemGrid && campaign.currentPlayer; }));
                EXPECT_EQ(campaign.CurrentWave(), before.numberWavePass + 1);
                EXPECT_EQ(PlayerService::MoneyService().GetMoney(MoneyType::gold), before.numberCoin);
                EXPECT_EQ(StageRobot::Bag().WeaponsInBag().size(), before.weaponsInGridOldToFirestore.size());
                EXPECT_EQ(StageRobot::Bag().GetWeaponUnused().size(),
                          before.weaponsInWaitOldToFirestore.size());
            } else {
                robot.Begin(3, 1);
            }
            for (float left = random.Range(shortest, longest), frame = 0; left > 0; left -= frame) {
                frame = random.Range(0.01f, 0.1f);
                if (StageRobot::IsAtShop()) StageRobot::Shop();
                if (StageRobot::CanPack()) {
                    robot.Pack();
                    game.PassFrame();
                    StageRobot::Screen().btnBattle->onClick.Raise();
                }
                game.PassFrame(frame);
            }
            saved = WriteRecord(campaign.Run(), RecordForm::Local);
        }
        PlayedGame game(folder.path);
        ASSERT_TRUE(game.PassUntilMainScreen());
        EXPECT_TRUE(saved == WriteRecord(StageRobot::Campaign().Run(), RecordForm::Local));
    }
    EXPECT_EQ(log.Text(), "");
}

}
