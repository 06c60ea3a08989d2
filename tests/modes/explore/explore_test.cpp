#include "economy/rewards/resource_service.h"
#include "engine/frame_loop.h"
#include "engine/tables.h"
#include "modes/explore/explore_service.h"
#include "modes/explore/manager_mode_explore.h"
#include "tests/app/taps.h"
#include "tests/captured_log.h"
#include "tests/disk_moments.h"

namespace {

constexpr int LEVEL = 12;

// A player who has won eleven levels opens the exploration.
class Explore : public Taps {
public:
    Explore() : Taps(LEVEL) {}

    static ExploreService& Service() { return PlayerService::ExploreService(); }
    static ManagerModeExplore& Mode() {
        return *static_cast<ManagerModeExplore*>(ManagerModeBase::instance());
    }
    void PassToTheEnd() {
        ASSERT_TRUE(game.PassUntil([] { return IsShown("modal_show_rewards"); }, 400));
        game.Pass(1);
        ASSERT_TRUE(game.PassUntil([&] {
            game.TapAt({540, 60});
            game.Pass(0.5);
            return !IsShown("modal_show_rewards");
        }));
    }
    // PLAY works right after the window has closed.
    void CloseAndPlay() {
        game.Pass(1);  // late taps on the rewards would start nothing
        EXPECT_TRUE(game.Tap("modal_explore/close"));
        ASSERT_TRUE(game.PassUntil([] { return !IsShown("modal_explore"); }, 1));
        EXPECT_FALSE(Single<GameplayModeController>().IsOpen());
        EXPECT_TRUE(game.Tap("screen_main_menu/play"));
        EXPECT_TRUE(game.PassUntil([] { return IsShown("screen_campaign"); }));
    }

    CapturedLog log;
};

TEST_F(Explore, IsFoughtToItsEndAndPaysOnce) {
    int energy = Money(MoneyType::energy), coins = Money(MoneyType::death_coin);
    Tap("screen_main_menu/explore");
    Tap("modal_explore/next", 0.1);
    EXPECT_EQ(Read("modal_explore/energy_need"), "-10");
    TapHastily("modal_explore/start");
    EXPECT_EQ(Money(MoneyType::energy), energy - 10);
    int total = Service().GetRewardConfig().Quantity;
    EXPECT_GT(total, 0);

    int dropped = 0, waves = 0, forQuests = 0;
    ISubscription drops = WorldMessenger::Sub<ExploreEnemyDead>(
        [&](const ExploreEnemyDead& dead) { dropped += dead.valueMoney; });
    ISubscription kills = WorldMessenger::Sub<EnemyDieMessage>([&] { ++forQuests; });
    ISubscription fights = WorldMessenger::Sub<ExploreChangeWaveMessage>([&] { ++waves; });
    std::string counted;
    ISubscription end = WorldMessenger::Sub<ExploreDoneMessage>(
        [&] { counted = Read("modal_explore/earned"); }, MessageConstant::FIRST_ORDER);
    constexpr double secondsOfWave = 3.5;
    double start = Single<FrameLoop>().GameTime();
    PassToTheEnd();
    EXPECT_LT(Single<FrameLoop>().GameTime() - start, waves * secondsOfWave);
    EXPECT_EQ(waves, PlayerService::CampaignService().LevelConfig(LEVEL - 1, false).numberWave);
    EXPECT_EQ(dropped, total);
    EXPECT_EQ(forQuests, 0);
    EXPECT_EQ(counted, std::to_string(total));
    EXPECT_EQ(Money(MoneyType::death_coin), coins + total);
    EXPECT_EQ(Single<FrameLoop>().TimeScale(), 1);
    EXPECT_EQ(AudioUtils::CurrentBgMusic(), AudioClipName::bgm);
    CloseAndPlay();
    EXPECT_EQ(Money(MoneyType::death_coin), coins + total);
    EXPECT_EQ(log.Text(), "");
}

// Players with the card can skip on the way, in the fight, and while the last coins fly.
TEST_F(Explore, CanBeSkippedAtAnyTimeWithTheCard) {
    PlayerService::MoneyService().SetMoney(MoneyType::energy, 100);
    Tap("screen_main_menu/explore");
    Tap("modal_explore/start", 3);
    Tap("modal_explore/skip");
    EXPECT_TRUE(Service().IsPlayExplore());
    ResourceService::AddAll({{ResourceType::skip_explore, -1, 1}}, EarnSource::monthly_vip, "",
                            ResourceFromType::normal, false);
    for (double seconds : {0.5, 4.0, 0.0}) {
        SCOPED_TRACE(seconds);
        if (!Service().IsPlayExplore()) Tap("modal_explore/start", 0.1);
        int coins = Money(MoneyType::death_coin) + Service().GetRewardConfig().Quantity;
        int energy = Money(MoneyType::energy);
        game.Pass(seconds);
        if (seconds == 0) EXPECT_TRUE(game.PassUntil([] { return !Service().IsPlayExplore(); }, 400));
        TapHastily("modal_explore/skip");
        EXPECT_EQ(Money(MoneyType::death_coin), coins);
        EXPECT_EQ(Money(MoneyType::energy), energy);
        EXPECT_TRUE(Mode().enemies.empty());
        PassToTheEnd();
        game.Pass(2);  // the steps that were cut short have no effect
        EXPECT_TRUE(Mode().enemies.empty());
        EXPECT_FALSE(Service().IsPlayExplore());
    }
    CloseAndPlay();
    EXPECT_EQ(log.Text(), "");
}

TEST_F(Explore, CannotStartDuringAnotherBattle) {
    for (auto [first, second] : {std::pair("play", "explore"), {"explore", "play"}}) {
        SCOPED_TRACE(first);
        int energy = Money(MoneyType::energy);
        for (const char* button : {first, second}) {
            PlayedGame::Find("screen_main_menu")->FindObject(button)->Find<Button>()->onClick.Raise();
        }
        game.Pass(5);
        bool isCampaign = first == std::string_view("play");
        EXPECT_EQ(IsShown("screen_campaign"), isCampaign);
        EXPECT_EQ(IsShown("modal_explore"), !isCampaign);
        EXPECT_EQ(Money(MoneyType::energy), energy - (isCampaign ? 5 : 0));
        Single<GameplayModeController>().CloseGameplayMode(true);
        game.Pass(3);
    }
    EXPECT_EQ(log.Text(), "");
}

TEST_F(Explore, StaysOpenUntilItEnds) {
    Tap("screen_main_menu/explore");
    Tap("modal_explore/start");
    for (int way = 0; way < 3; ++way) {
        if (way == 0) game.PressBack();
        if (way == 1) game.TapAt({540, 20});
        if (way == 2) game.Tap("modal_explore/next");
        game.Pass(0.3);
        EXPECT_TRUE(IsShown("modal_explore")) << way;
        EXPECT_TRUE(IsShown("activity_toast_notification")) << way;
        game.Pass(4);
    }
    EXPECT_FALSE(IsShown("modal_explore/close"));
    EXPECT_TRUE(Service().IsPlayExplore());
}

TEST_F(Explore, CostsNothingWithoutEnoughEnergy) {
    PlayerService::MoneyService().SetMoney(MoneyType::energy, 9);
    Tap("screen_main_menu/explore");
    Tap("modal_explore/next");
    Tap("modal_explore/start");
    EXPECT_TRUE(IsShown("modal_energy"));
    EXPECT_FALSE(Service().IsPlayExplore());
    EXPECT_EQ(Money(MoneyType::energy), 9);
    game.PressBack();
    game.Pass(1);
    game.PressBack();
    game.Pass(1);
    EXPECT_FALSE(IsShown("modal_explore"));
    EXPECT_FALSE(Single<GameplayModeController>().IsOpen());
}

// The first start offers to continue the exploration, and opening its window continues it, too. After that
// comes the campaign's run.
TEST_F(Explore, ContinuesAfterTheGameWasClosed) {
    PlayerService::CampaignService().LoadNewCampaignData();
    PlayerService::CampaignService().SetChestId(0);
    Tap("screen_main_menu/explore");
    int coins = Money(MoneyType::death_coin);
    Tap("modal_explore/start");
    EXPECT_TRUE(game.PassUntil([] { return Service().CurrentWave() == 3; }, 100));
    int total = Service().GetRewardConfig().Quantity, earned = Service().GetCurrentReward();
    int share = Service().RewardInWave();
    Restart();
    EXPECT_EQ(Money(MoneyType::death_coin), coins);
    Tap("activity_confirm_noti/yes");
    EXPECT_EQ(Read("modal_explore/place"), "Area 11, wave 3");
    EXPECT_EQ(Read("modal_explore/earned"), std::to_string(earned));
    EXPECT_EQ(Service().RewardInWave(), share);
    PassToTheEnd();
    EXPECT_EQ(Money(MoneyType::death_coin), coins + total);
    Tap("modal_explore/close");
    EXPECT_EQ(IsShown("activity_confirm_noti"), PlayerService::CampaignService().HaveOldData());
}

TEST_F(Explore, IsPaidAndPaysOnceWheneverTheGameIsKilled) {
    int energy = Money(MoneyType::energy), coins = Money(MoneyType::death_coin);
    Tap("screen_main_menu/explore");
    DiskMoments moments{folder.path};
    Tap("modal_explore/start");
    int total = Service().GetRewardConfig().Quantity;
    PassToTheEnd();
    moments.Stop();
    for (const std::string& left : moments.Choose(DiskMoments::KillsOr(4))) {
        Start(left);
        bool isPaid = Money(MoneyType::energy) < energy;
        bool hasPaid = Money(MoneyType::death_coin) > coins;
        EXPECT_EQ(Service().IsPlayExplore(), isPaid && !hasPaid);
        EXPECT_EQ(Money(MoneyType::death_coin), coins + (hasPaid ? total : 0));
        if (Service().IsPlayExplore()) EXPECT_EQ(Service().GetRewardConfig().Quantity, total);
    }
}

// A fallen hero rises again at once.
TEST_F(Explore, CannotBeLost) {
    Tap("screen_main_menu/explore");
    Tap("modal_explore/start");
    EXPECT_TRUE(game.PassUntil([] { return Single<GameplayModeController>().IsFight(); }));
    PlayerBridge& hero = *Mode().Player;
    hero.CharacterStatsBridge->SetHealthToDeath();
    game.Pass(1);
    EXPECT_FALSE(hero.CharacterStatsBridge->IsDead());
    PassToTheEnd();
    EXPECT_EQ(log.Text(), "");
}

TEST_F(Explore, IsFreeForDevelopers) {
    int energy = Money(MoneyType::energy);
    Object& cheats =
        Instantiate(*Single<Templates>().Find("cheat_explore"),
                    &UIService::GetScreen<ScreenView>(ScreenType::screen_main_menu)->GetObject());
    game.Pass(0.5);
    Tap("cheat_explore/free");
    cheats.Destroy();
    EXPECT_EQ(Read("modal_explore/place"), "Area 11, wave 1");
    EXPECT_TRUE(Service().IsPlayExplore());
    EXPECT_EQ(Money(MoneyType::energy), energy);
}

TEST_F(Explore, PaysWithTheBonusesOfCardsAndMultiplier) {
    PlayerService::MoneyService().AddMoney(MoneyType::death_coin, 1, true);
    PlayerService::MoneyService().ChangeValueBonus(MoneyType::death_coin, 10);
    Service().SetBonusExploreReward(50);
    Service().SetBonusExploreReward(-30);
    Single<Random>().Seed(5);
    int waves = PlayerService::CampaignService().LevelConfig(LEVEL - 1, false).numberWave;
    int once = Single<Tables>()
                   .Load<CampaignRewardConfigData>()
                   .GetResourceGeneral(LEVEL - 1, waves, waves, false)
                   .Quantity;
    Single<Random>().Seed(5);
    Service().LoadNewExplore(3);
    EXPECT_NEAR(Service().GetRewardConfig().Quantity, once * 3 * 1.3, 0.51);
    int spread = 0, last = 0;
    for (int wave = 1; wave <= waves; ++wave) {
        Service().ChangeWaveExplore();
        EXPECT_EQ(Service().GetCurrentReward(), spread);
        EXPECT_GE(Service().RewardInWave(), last);
        EXPECT_EQ(Service().IsDoneExplore(), wave == waves);
        last = Service().RewardInWave();
        spread += last;
    }
    EXPECT_EQ(spread, Service().GetRewardConfig().Quantity);
    Service().SetBonusExploreReward(-30);
    Service().LoadNewExplore(1);
    EXPECT_LE(Service().GetRewardConfig().Quantity, once * 2);
}

}
