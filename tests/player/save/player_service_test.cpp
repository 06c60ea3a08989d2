#include "engine/device.h"
#include "engine/preferences.h"
#include "tests/captured_log.h"
#include "tests/player/player_fixture.h"

namespace {

class PlayerServiceTest : public EngineTest {
public:
    PlayerServiceSteps Steps(std::string name) {
        return {[this, name]() -> Task<> {
                    calls.push_back("start " + name);
                    co_await NextFrame();
                    calls.push_back("ready " + name);
                },
                [this, name] {
                    calls.push_back("reload " + name);
                    if (name == "GearService") throw std::runtime_error("no gear");
                }};
    }
    std::vector<std::string> calls;
};

TEST_F(PlayerServiceTest, StartsAndReloadsInTheFixedOrder) {
    for (const char* name : {"PowerService", "EnergyService", "AdsService", "GearService", "MoneyService"}) {
        PlayerService::Join(name, Steps(name));
    }
    Task<> start = PlayerService::Initialize();
    while (!start.IsDone()) PassFrame();
    EXPECT_THAT(calls, testing::ElementsAre("start MoneyService", "start GearService", "ready MoneyService",
                                            "ready GearService", "start AdsService", "ready AdsService",
                                            "start EnergyService", "ready EnergyService",
                                            "start PowerService", "ready PowerService"));
    calls.clear();
    CapturedLog log;
    PlayerService::ReloadData();
    EXPECT_THAT(calls, testing::ElementsAre("reload MoneyService", "reload GearService", "reload AdsService",
                                            "reload EnergyService", "reload PowerService"));
    EXPECT_EQ(log.Text(), "no gear");
}

TEST_F(PlayerServiceTest, AFailedStartEndsTheStart) {
    PlayerService::Join("EnergyService", Steps("EnergyService"));
    PlayerService::Join("MoneyService", {.Initialize = []() -> Task<> {
                            throw std::runtime_error("no money");
                            co_return;
                        }});
    EXPECT_THROW(PlayerService::Initialize().Result(), std::runtime_error);
    EXPECT_TRUE(calls.empty());
}

TEST_F(PlayerServiceTest, AServiceThatIsMissingInTheOrdersIsRefused) {
    auto refused = [](const auto& join) {
        try {
            join();
        } catch (const std::logic_error& error) {
            return std::string(error.what());
        }
        return std::string();
    };
    EXPECT_EQ(refused([&] { PlayerService::Join("MonyService", Steps("")); }),
              "MonyService has no place in the start order");
    EXPECT_EQ(refused([&] { PlayerService::Join("SpellService", Steps("")); }),
              "SpellService has no place in the reload order");
    EXPECT_EQ(refused([] { PlayerSaveLoadService::Join(SaveSlotOf<PlayerMoneyCollection>{"player_mony"}); }),
              "player_mony has no place in the save order");
}

TEST_F(PlayerServiceTest, DevelopersAreKnownByTheirDevice) {
    Single<Preferences>().Set("developer_devices", "abc " + Single<Device>().uniqueId);
    int changes = 0;
    ISubscription subscription = WorldMessenger::Sub<CheatStatusMessage>([&] { ++changes; });
    EXPECT_TRUE(PlayerService::IsCheating());
    EXPECT_TRUE(std::exchange(LogHelper::ShowLog, false));
    PlayerService::ChangeCheatStatus().Forget();
    EXPECT_FALSE(PlayerService::IsCheating());
    EXPECT_EQ(changes, 1);
}

TEST_F(PlayerTest, AReplacedSaveIsNeverSavedAgain) {
    Start();
    MoneyService& money = PlayerService::MoneyService();
    money.SetMoney(MoneyType::gem, 7);
    auto& slot = Single<PlayerSaveLoadService>()[MoneyCollection];
    std::string chosen = slot.BindDataToSave();
    money.SetMoney(MoneyType::gem, 500);
    ++Single<CurrentSave>().number;
    slot.LoadDataFromServerAdmin(chosen);
    money.AddMoney(MoneyType::gem, 1, true);  // still changes the old record
    PlayerService::ReloadData();
    EXPECT_EQ(money.GetMoney(MoneyType::gem), 7);
    money.AddMoney(MoneyType::gem, 1, true);
    EXPECT_EQ(slot.GetSnapshot()->GetMoney(MoneyType::gem), 8);
}

}
