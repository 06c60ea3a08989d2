#include "benchmarks/measure.h"
#include "benchmarks/quiet_game.h"
#include "lobby/afk_reward/afk_reward_service.h"

// Measures the reward of eight hours in which the player has won twenty levels.
std::vector<Measure> MeasureIdleReward() {
    QuietGame quiet;
    constexpr int first = 20, victories = 20;
    constexpr double eightHours = 8 * 3600;
    for (int won = 0; won <= victories; ++won) {
        PlayerService::CampaignService().CheatLevelMaxCampaign(first + won);
        Single<DeviceClock>().Advance(eightHours / (victories + 1));
    }
    AfkRewardService& idle = PlayerService::AfkRewardService();
    double reward = MedianCpuSeconds(1000, [&] { idle.GetAllReward(idle.GetTimeAfk()); });
    return {{"idle_reward_us", reward * 1e6, 50, "us"}};
}
