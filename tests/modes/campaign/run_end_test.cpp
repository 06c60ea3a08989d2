#include "battle/fighters/arms/weapon_effect.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/campaign/run/booster_service.h"
#include "tests/economy/ads/watched_videos.h"
#include "tests/modes/campaign/played_stage.h"
#include "tests/modes/campaign/stage_robot.h"

namespace {

class RunEnd : public PlayedStage {
public:
    RunEnd() { campaign.SetTutDone(); }

    bool IsHome() {
        return game.PassUntil(
            [] { return PlayedGame::CanTouchMainScreen() && !Single<GameplayModeController>().IsOpen(); });
    }
    // Begins the fight of the first wave.
    void Fight() {
        ASSERT_TRUE(robot.PassUntilPacking());
        game.Pass(1);
        ASSERT_TRUE(game.Tap("screen_campaign/battle"));
        ASSERT_TRUE(game.PassUntil([] { return Single<GameplayModeController>().IsFight(); }));
    }
    bool DieAndSee(std::string_view window) {
        ManagerModeBase::instance()->CheatHeroDead();
        bool isOpen = game.PassUntil([&] { return IsShown(window); });
        game.Pass(1);
        return isOpen;
    }
    static int Coins() { return PlayerService::MoneyService().GetMoney(MoneyType::death_coin); }

    CampaignService& campaign = StageRobot::Campaign();
    StageRobot robot{game};
};

TEST_F(RunEnd, PaysThreeTimesWithAVideoAndOnceWithout) {
    for (std::string window : {"activity_lose_campaign", "activity_win_campaign"}) {
        for (bool isWatched : {true, false}) {
            SCOPED_TRACE(fmt::format("{} {}", window, isWatched));
            WatchedVideos videos(isWatched);
            robot.Begin(1, 1);
            ASSERT_TRUE(robot.PassUntilPacking());
            int before = Coins();
            ManagerModeBase* mode = ManagerModeBase::instance();
            if (window == "activity_win_campaign") {
                mode->CheatWinMode();
            } else {
                mode->CheatLoseMode();
            }
            int reward = Coins() - before;
            EXPECT_GT(reward, 0);
            ASSERT_TRUE(game.PassUntil([&] { return IsShown(window + "/ads"); }));
            game.Pass(1);
            EXPECT_EQ(Read("screen_campaign/death_coin/value"), std::to_string(before))
                << "this window announces the coins";
            ASSERT_TRUE(game.Tap(window + "/ads"));
            game.Pass(0.5);
            EXPECT_EQ(game.Tap(window + "/normal"), !isWatched);
            ASSERT_TRUE(IsHome());
            EXPECT_EQ(Coins() - before, isWatched ? 3 * reward : reward);
            EXPECT_FALSE(campaign.HaveOldData());
            game.Pass(2);
        }
    }
    EXPECT_EQ(log.Text(), "");
}

TEST_F(RunEnd, NoItemsComeOutOfAChestOnceThePlayerHasQuit) {
    robot.Begin(1, 1);
    Fight();
    ManagerModeBase::instance()->CheatWinWave();
    ASSERT_TRUE(game.PassUntil([] { return IsShown("chest_trail"); }));
    size_t before = Bag().GetWeaponUnused().size();
    WorldMessenger::Pub(CloseCampaignMessage());
    game.Pass(3);
    EXPECT_TRUE(IsShown("activity_lose_campaign"));
    EXPECT_EQ(Bag().GetWeaponUnused().size(), before);
    EXPECT_FALSE(IsShown("screen_campaign/battle"));
}

TEST_F(RunEnd, ComesAfterTheOnlyRevive) {
    WatchedVideos videos;
    robot.Begin(1, 1);
    Fight();
    constexpr int gems = 5;  // as from a boss
    int before = PlayerService::MoneyService().GetMoney(MoneyType::gem);
    campaign.DropLoot(MoneyType::gem, gems, {});
    ASSERT_TRUE(DieAndSee("activity_revive_campaign"));
    ASSERT_TRUE(game.Tap("activity_revive_campaign/revive"));
    Fight();
    EXPECT_EQ(campaign.CurrentWave(), 1);
    campaign.DropLoot(MoneyType::gem, gems, {});
    EXPECT_EQ(PlayerService::MoneyService().GetMoney(MoneyType::gem), before + gems) << "the same wave";
    EXPECT_TRUE(DieAndSee("activity_lose_campaign")) << "there is one video in each run";
    game.PressBack();
    ASSERT_TRUE(IsHome());

    robot.Begin(1, 1);
    Fight();
    ASSERT_TRUE(DieAndSee("activity_revive_campaign"));
    ASSERT_TRUE(game.Tap("activity_revive_campaign/no"));
    EXPECT_FALSE(campaign.HaveOldData());
    EXPECT_TRUE(game.PassUntil([] { return IsShown("activity_lose_campaign"); }));
}

// Ice that melts when the player leaves does not free its enemy.
TEST_F(RunEnd, StopsAllEnemies) {
    robot.Begin(1, 1);
    Fight();
    ManagerModeBase& mode = *ManagerModeBase::instance();
    ASSERT_TRUE(game.PassUntil([&] { return !mode.enemies.empty(); }));
    CharacterBridge& enemy = *mode.enemies.begin()->second;
    WeaponEffect::Apply({.type = WeaponEffectType::FREEZE, .duration = 1}, enemy, *mode.Player);
    game.Pass(0.1);
    Vector2 place = enemy.Place();
    mode.CheatLoseMode();
    game.Pass(1);
    EXPECT_EQ(enemy.Place(), place);
}

TEST_F(RunEnd, GoldAndBoosterEndWithTheRun) {
    robot.Begin(1, 1);
    ASSERT_TRUE(robot.PassUntilPacking());
    PlayerService::MoneyService().SetMoney(MoneyType::gold, 50);
    PlayerService::BoosterService().ActiveBoosterEffect(ToNumber(BoosterType::x2_gold));
    float multiplier = campaign.GoldMultiplier();
    robot.Begin(1, 1);
    EXPECT_EQ(PlayerService::MoneyService().GetMoney(MoneyType::gold), 0);
    EXPECT_LT(campaign.GoldMultiplier(), multiplier);
}

}
