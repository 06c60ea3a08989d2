#pragma once
#include "economy/rewards/reward_state.h"
#include "lobby/daily_reward/daily_reward_config_data.h"
#include "lobby/daily_reward/player_daily_reward_collection.h"
#include "player/save/player_service_base.h"

// A calendar with one gift a day. It moves on only after a day on which the player took the gift, so a missed
// day loses nothing.
class DailyRewardService : public PlayerServiceOf<DailyRewardCollection> {
public:
    Task<> Initialize();

    const TableRows<DailyRewardCsv>& GetDailyRewardData() const { return _config->rows; }
    RewardState GetDailyRewardState(int day) const;
    bool CanClaim() const { return !_playerData->IsClaimed; }
    bool GetNotification() const;
    static void PushNotification();

    // Returns the granted rewards; an empty list if today's gift was already taken.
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
