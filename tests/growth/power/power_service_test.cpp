#include "tests/player/player_fixture.h"
#include "windows/service/ui_service.h"

namespace {

TEST(PowerConfigData, WeighsTheStats) {
    PowerConfigData config{1.5f, {{StatType::attack, 2}, {StatType::health, 0.5f}}};
    Stats hero{{{StatType::attack, 100}, {StatType::health, 1000}, {StatType::defense, 50}}};
    EXPECT_EQ(config.CaculatePower(hero), 1050);
    EXPECT_EQ(PowerConfigData().CaculatePower(hero), 0);
}

TEST_F(PlayerTest, PowerFollowsTheHero) {
    float attack = 1;
    Single<FeatureCalls>().GetPlayerStats = [&] { return Stats{{{StatType::attack, attack}}}; };
    std::vector<float> told;
    WorldMessenger::Sub<UpdatePowerMessage>([&](const UpdatePowerMessage& message) {
        told.push_back(message.currentPower);
    }).AddTo(subscriptions);
    Start();
    EXPECT_EQ(PlayerService::PowerService().currentPower, 100);
    attack = 3;
    WorldMessenger::Pub(PowerChangeMessage());
    EXPECT_THAT(told, testing::ElementsAre(300));
    attack = 4;
    PlayerService::ReloadData();
    EXPECT_EQ(PlayerService::PowerService().currentPower, 400);
    EXPECT_EQ(told.size(), 1u);
}

}
