#include "economy/ads/ads_service.h"
#include "tests/economy/ads/watched_videos.h"
#include "tests/player/player_fixture.h"
#include "tests/windows/seen_windows.h"
#include "windows/service/ui_service.h"

namespace {

// A new player: at most 30 energy, one unit every ten minutes.
class EnergyServiceTest : public PlayerTest {
public:
    EnergyServiceTest() : PlayerTest({RegisterAds}) {
        WorldMessenger::Sub<EnergyFullMessage>([this] { ++fullMessages; }).AddTo(subscriptions);
        WorldMessenger::Sub<EnergyCooldownMessage>([this](const EnergyCooldownMessage& message) {
            timeRemain = message.timeRemain.TotalSeconds();
        }).AddTo(subscriptions);
        Start();
    }
    int Balance() { return PlayerService::MoneyService().GetMoney(MoneyType::energy); }
    void SetBalance(int value) { PlayerService::MoneyService().SetMoney(MoneyType::energy, value); }
    std::shared_ptr<PlayerEnergyCollection> Saved() {
        return Single<PlayerSaveLoadService>()[EnergyCollection].GetSnapshot();
    }

    EnergyService& energy = PlayerService::EnergyService();
    int fullMessages = 0;
    double timeRemain = -1;
};

TEST_F(EnergyServiceTest, ANewPlayerStartsFull) {
    EXPECT_EQ(Balance(), 30);
    EXPECT_EQ(fullMessages, 1);
    EXPECT_EQ(Saved()->TimeRefresh, MORNING.Date());
    EXPECT_EQ(Saved()->EnergyUpdateTime, MORNING);
    EXPECT_EQ(energy.GetEnergyConfigByRank(PlayerRank::legendary).energyMax, 68);
    EXPECT_EQ(energy.GetEnergyConfigByRank(PlayerRank::legendary).refillSpeed, 7);
}

TEST_F(EnergyServiceTest, TheTimeAwayRefillsUpToTheCap) {
    struct Case {
        double minutesAway;
        int balance;
        double minutesLeftOver;
    };
    for (auto [minutesAway, balance, minutesLeftOver] :
         {Case{9, 20, 9}, {56, 25, 6}, {240, 30, 0}, {-500, 20, 0}}) {
        SetBalance(20);
        Saved()->EnergyUpdateTime = TimeService::CurrentTime().AddSeconds(-minutesAway * 60);
        energy.AddEnergyOffline();
        EXPECT_EQ(Balance(), balance) << minutesAway;
        EXPECT_EQ((TimeService::CurrentTime() - Saved()->EnergyUpdateTime).TotalSeconds(),
                  minutesLeftOver * 60);
    }
}

TEST_F(EnergyServiceTest, TheTickRefillsUntilTheCapIsReached) {
    clock.Advance(3600);
    energy.SpendEnergy(SpendSource::campaign, "1");
    EXPECT_EQ(Saved()->EnergyUpdateTime, TimeService::CurrentTime());
    clock.Advance(100);
    energy.SpendEnergyOtherSource(24, SpendSource::explore, "x1");  // the refill is already running
    Live(1.01);
    EXPECT_EQ(Balance(), 1);
    EXPECT_NEAR(timeRemain, 499, 0.1);
    EXPECT_FALSE(energy.CanSpendEnergy());
    clock.Advance(499);
    Live(1);
    EXPECT_EQ(Balance(), 2);
    EXPECT_EQ(fullMessages, 1);
    PassDays(1);
    EXPECT_EQ(Balance(), 30);
    EXPECT_EQ(fullMessages, 2);
    Live(2);
    EXPECT_EQ(fullMessages, 2);  // the refill has stopped
    SetBalance(3);
    energy.UpdatePlayerCollection();  // reads the save again
    clock.Advance(1200);
    Live(2);
    EXPECT_EQ(Balance(), 5);
}

TEST_F(EnergyServiceTest, ARankUpRefillsAtOnce) {
    clock.Advance(86400);
    Single<FeatureCalls>().GetPlayerRank = [] { return PlayerRank::rookie_1; };
    WorldMessenger::Pub(RankUpMessage());
    Live(2);
    EXPECT_EQ(Balance(), 32);
}

TEST_F(EnergyServiceTest, EachKindOfClaimHasItsOwnPrice) {
    SeenWindows windows({"activity_not_enough_resource", "modal_show_rewards"});
    std::vector<int> granted;
    WorldMessenger::Sub<MoneyEarnMessage>([&](const MoneyEarnMessage& message) {
        if (message.Type == MoneyType::energy) granted.push_back(message.value);
    }).AddTo(subscriptions);
    WatchedVideos videos(false);
    PlayerService::AdsService().InitializeMaxSdk({});
    Live(1);
    energy.ClaimEnergy(EnergyClaimType::ads);
    Live(1);
    energy.ClaimEnergy(EnergyClaimType::gem);
    EXPECT_THAT(windows.Keys(), testing::ElementsAre("activity_not_enough_resource"));
    EXPECT_EQ(Balance(), 30);
    videos.isWatched = true;
    energy.ClaimEnergy(EnergyClaimType::ads);
    Live(1);
    energy.ClaimEnergy(EnergyClaimType::daily);
    PlayerService::MoneyService().AddMoney(MoneyType::gem, 1000, false);
    std::vector<int> prices;
    for (int claim = 0; claim < 4; ++claim) {
        prices.push_back(energy.GetEnergyGemCost());
        energy.ClaimEnergy(EnergyClaimType::gem);
    }
    EXPECT_THAT(prices, testing::ElementsAre(30, 60, 100, 100));
    EXPECT_EQ(PlayerService::MoneyService().GetMoney(MoneyType::gem), 710);
    EXPECT_THAT(granted, testing::ElementsAre(10, 10, 20, 20, 20, 20));
    EXPECT_EQ(windows.Keys().back(), "modal_show_rewards");
    EXPECT_EQ(Balance(), 130);
    EXPECT_FALSE(energy.CanClaimEnergy(EnergyClaimType::gem));
    EXPECT_EQ(energy.GetClaimsLeft(EnergyClaimType::daily), 1);
    // Neither the price nor the energy is written alone: a game that dies during the purchase has changed
    // neither.
    std::vector<int> written;
    WorldMessenger::Sub<MoneyUseMessage>([&](const MoneyUseMessage&) {
        Single<PlayerSaveLoadService>()[EnergyCollection].TrySaveOffline();
        written.push_back(std::filesystem::exists(folder.path + "/save/player_energy.es3"));
    }).AddTo(subscriptions);
    std::filesystem::remove(folder.path + "/save/player_energy.es3");
    energy.ClaimEnergy(EnergyClaimType::gem);
    EXPECT_THAT(written, testing::ElementsAre(false));
    EXPECT_TRUE(std::filesystem::exists(folder.path + "/save/player_energy.es3"));

    clock.Advance(15 * 3600);
    Live(1.1);  // the next day
    EXPECT_EQ(energy.GetClaimsLeft(EnergyClaimType::gem), 3);
    EXPECT_EQ(energy.GetEnergyGemCost(), 30);
}

}
