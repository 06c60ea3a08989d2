#include "tests/modes/campaign/stage_robot.h"

#include "tests/modes/campaign/played_stage.h"

namespace {

class RobotTest : public PlayedStage {
public:
    StageRobot robot{game};
};

TEST_F(RobotTest, PlaysAStageToItsEnd) {
    Single<Random>().Seed(1);
    constexpr float strong = 3;
    StageRobot::Stage stage = robot.Play(3, strong);
    EXPECT_TRUE(stage.isWon);
    EXPECT_EQ(stage.waves, 9);
    EXPECT_EQ(log.Text(), "");
}

// Who never packs again gets weaker and weaker, but each fight ends.
TEST_F(RobotTest, EveryFightEnds) {
    robot.packsOnce = true;
    for (int seed = 1; seed <= 4; ++seed) {
        SCOPED_TRACE(seed);
        Single<Random>().Seed(static_cast<uint64_t>(seed));
        EXPECT_NO_THROW(robot.Play(seed % 2, 1));
    }
}

}
