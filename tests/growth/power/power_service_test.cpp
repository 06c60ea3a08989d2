#include "tests/player/player_fixture.h"
#include "tests/stat_effect.h"
#include "windows/service/ui_service.h"

namespace {

TEST(PowerConfigData, AddsUpTheWeightedStats) {
    PowerConfigData config{1.5f, {{StatType::attack, 2}, {StatType::health, 0.5f}}};
    Stats hero{{{StatType::attack, 100}, {StatType::health, 1000}, {StatType::defense, 50}}};
    EXPECT_EQ(config.CaculatePower(hero), 1050);
    EXPECT_EQ(PowerConfigData().CaculatePower(hero), 0);
}

TEST_F(PlayerTest, PowerChangesWithTheHero) {
    float attack = 0;
    PlayerService::EffectService().Join(EffectSource::Gear,
                                        [&] { return std::vector{StatEffect(StatType::attack, attack)}; });
    std::vector<float> told;
    WorldMessenger::Sub<UpdatePowerMessage>([&](const UpdatePowerMessage& message) {
        told.push_back(message.currentPower);
    }).AddTo(subscriptions);
    Start();
    PowerService& power = PlayerService::PowerService();
    float before = power.currentPower;
    attack = 2;
    WorldMessenger::Pub(ReloadEffectService());
    EXPECT_THAT(told, testing::ElementsAre(testing::FloatNear(before + 2000, 0.1f)));
    attack = 3;
    PlayerService::ReloadData();
    EXPECT_NEAR(power.currentPower, before + 3000, 0.1f);
    EXPECT_EQ(told.size(), 1u);
}

}
