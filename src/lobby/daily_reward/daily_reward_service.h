#pragma once
#include "economy/rewards/reward_state.h"
#include "lobby/daily_reward/daily_reward_config_data.h"
#include "lobby/daily_reward/player_daily_reward_collection.h"
#include "player/save/player_service_base.h"

// A calendar of gifts, one a day. It waits for the player: only a day whose gift he has taken is followed by
// the next one.
class DailyRewardService : public PlayerServiceOf<DailyRewardCollection> {
public:
    Task<> Initialize();

    const TableRows<DailyRewardCsv>& GetDailyRewardData() const { return _config->rows; }
    RewardState GetDailyRewardState(int day) const;
    bool CanClaim() const { return !_playerData->IsClaimed; }
    bool GetNotification() const;
    static void PushNotification();

    // Gives what was granted: nothing when today's gift was taken.
    std::vector<ResourceItem> ClaimReward();
    void SetFirstShowToday();

private:
    void OnNewDay(bool pushNotification) override;

    const DailyRewardConfigData* _config = nullptr;
    ISubscription _unlock;
};

namespace PlayerService {
inline ::DailyRewardService& DailyRewardService() { return Single<::DailyRewardService>(); }
}
