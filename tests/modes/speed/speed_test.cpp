#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "engine/frame_loop.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/speed/x2_speed_service.h"
#include "platform/store.h"
#include "tests/modes/campaign/played_stage.h"

namespace {

class BattleSpeed : public PlayedStage {
public:
    X2SpeedService& speeds = PlayerService::X2SpeedService();
};

TEST_F(BattleSpeed, TheButtonSwitchesBetweenTheOwnedSpeeds) {
    using enum TypeSpeed;
    PlayerService::CampaignService().CheatLevelMaxCampaign(2);
    auto expectRound = [&](const std::vector<TypeSpeed>& round) {
        for (TypeSpeed next : round) {
            EXPECT_TRUE(speeds.ChangeStateSpeed());
            EXPECT_EQ(speeds.TypeSpeed(), next);
        }
    };
    speeds.OnAddSpeed(X3);
    speeds.SetTimeScaleStartGame();
    EXPECT_EQ(speeds.TypeSpeed(), X3);
    expectRound({X1, X3, X1});
    speeds.OnAddSpeed(X2);
    expectRound({X3, X1, X2});
}

TEST_F(BattleSpeed, TheFreeSpeedLastsForOneBattleAndPausesWhilePacking) {
    CampaignService& campaign = PlayerService::CampaignService();
    campaign.CheatLevelMaxCampaign(2);
    campaign.SetCurrentLevel(2);
    PlayUntilPacking();
    ASSERT_TRUE(game.Tap("screen_campaign/change_speed"));
    game.Pass(1);
    ASSERT_TRUE(game.Tap("modal_x2_pack/confirm"));
    game.Pass(1);
    EXPECT_FALSE(PlayedGame::Find("modal_x2_pack"));
    auto scale = [] { return Single<FrameLoop>().TimeScale(); };
    EXPECT_EQ(speeds.TypeSpeed(), TypeSpeed::X2);
    EXPECT_EQ(scale(), 1);
    ASSERT_TRUE(game.Tap("screen_campaign/battle"));
    game.Pass(2);
    EXPECT_EQ(scale(), X2SpeedService::SPEED_X2);
    ASSERT_TRUE(game.Tap("screen_campaign/setting"));
    game.Pass(1);
    EXPECT_EQ(scale(), 0);
    Single<GameplayModeController>().CloseGameplayMode(true);
    UIService::CloseAllModals();
    game.Pass(2);
    EXPECT_EQ(scale(), 1);
    speeds.SetTimeScaleStartGame();
    EXPECT_EQ(speeds.TypeSpeed(), TypeSpeed::X1);
    EXPECT_FALSE(speeds.ChangeStateSpeed());
    game.Pass(1);
    EXPECT_TRUE(PlayedGame::Find("modal_x2_pack")) << "the free speed is used up";
}

TEST_F(BattleSpeed, ASpeedBoughtInAFightCountsAtOnce) {
    Single<Store>().ask = nullptr;  // pays at once
    CampaignService& campaign = PlayerService::CampaignService();
    campaign.CheatLevelMaxCampaign(3);
    campaign.SetCurrentLevel(3);
    PlayUntilPacking();
    ASSERT_TRUE(game.Tap("screen_campaign/battle"));
    game.Pass(2);
    ASSERT_TRUE(game.Tap("screen_campaign/change_speed"));
    game.Pass(1);
    ASSERT_TRUE(game.Tap("modal_x2_pack/x2/buy"));
    game.Pass(2);
    auto scale = [] { return Single<FrameLoop>().TimeScale(); };
    ASSERT_TRUE(PlayedGame::Find("modal_show_rewards"));
    EXPECT_EQ(scale(), 0);
    game.PressBack();
    game.Pass(1);
    EXPECT_EQ(scale(), X2SpeedService::SPEED_X2);
}

}
