#include "economy/money/money_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/app/played_game.h"
#include "tests/test.h"

namespace {

bool IsChestFull() { return PlayedGame::Find("screen_main_menu/wave_rewards/full")->IsActive(); }
bool IsPanelShown() { return PlayedGame::Find("screen_main_menu/wave_rewards/panel")->IsActive(); }

// The chest pays once for the waves that were won, however fast it is tapped. Then it shows the next reward.
TEST(WaveReward, IsPaidOnce) {
    TemporaryFolder folder;
    PlayedGame game(folder.path);
    ASSERT_TRUE(game.PassUntilMainScreen());
    EXPECT_FALSE(PlayedGame::Find("screen_main_menu/wave_rewards")->IsActive())
        << "the first level pays nothing";
    CampaignService& campaign = PlayerService::CampaignService();
    campaign.CheatLevelMaxCampaign(7);
    Single<PlayerSaveLoadService>()[CampaignCollection].GetSnapshot()->CampaignWavePassMax = 6;
    campaign.UpdateWaveRewardInfos();
    ASSERT_TRUE(game.Tap("screen_main_menu/bar/hero")) << "the home looks again when it is entered";
    game.Pass(1);
    ASSERT_TRUE(game.Tap("screen_main_menu/bar/campaign"));
    game.Pass(1);

    std::vector<ResourceItem> earned = campaign.GetWaveRewardsUpToCurrentGameState();
    ASSERT_EQ(earned.size(), 1);
    EXPECT_EQ(earned.front().Id, ToNumber(MoneyType::exp_shard));
    auto readSave = [&] { return ReadFile(folder.path + "/save/player_campaign.es3"); };
    std::string unclaimed = readSave();
    ISubscription subscription = WorldMessenger::Sub<MoneyEarnMessage>([&](const MoneyEarnMessage&) {
        EXPECT_EQ(readSave(), unclaimed) << "a game that dies now would have lost the reward";
    });
    Object& chest = *PlayedGame::Find("screen_main_menu/wave_rewards/chest");
    EXPECT_TRUE(IsChestFull());
    for (int tap = 0; tap < 2; ++tap) chest.Find<Button>()->onClick.Raise();
    game.Pass(1);
    EXPECT_EQ(PlayerService::MoneyService().GetMoney(MoneyType::exp_shard), earned.front().Quantity);
    EXPECT_FALSE(campaign.CanClaimFirstWinReward());
    EXPECT_FALSE(IsChestFull());
    EXPECT_EQ(Read("screen_main_menu/wave_rewards/chest/wave"), "Wave 9") << "the next one that pays";
    ASSERT_TRUE(game.LeaveWindows());

    if (!IsPanelShown()) EXPECT_TRUE(game.Tap("screen_main_menu/wave_rewards/chest"));
    EXPECT_TRUE(IsPanelShown());
    game.PressBack();
    EXPECT_FALSE(IsPanelShown());
    EXPECT_TRUE(game.Tap("screen_main_menu/wave_rewards/chest"));
    game.TapAt({540, 700});
    EXPECT_FALSE(IsPanelShown());
}

TEST(WaveReward, IsOnlyForNewWavesOfTheNextLevel) {
    TemporaryFolder folder;
    PlayedGame game(folder.path);
    ASSERT_TRUE(game.PassUntilMainScreen());
    CampaignService& campaign = PlayerService::CampaignService();
    campaign.CheatLevelMaxCampaign(7);
    auto lose = [&](int waves) {
        campaign.SetCurrentLevel(campaign.GetLevelPassMax());
        campaign.LoadNewCampaignData();
        for (int wave = 0; wave < waves; ++wave) campaign.OnAllEnemyDead(false);
        campaign.OnLoseStage();
        bool isOwed = campaign.CanClaimFirstWinReward();
        campaign.ClearUnclaimedRewards();
        return isOwed;
    };
    EXPECT_FALSE(lose(5));
    EXPECT_TRUE(lose(6));
    EXPECT_FALSE(lose(7)) << "the sixth was paid";
    EXPECT_TRUE(lose(campaign.NumberWave())) << "won";
    EXPECT_EQ(campaign.GetLevelPassMax(), 8);
    EXPECT_FALSE(lose(1));
}

}
