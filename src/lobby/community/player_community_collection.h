#pragma once
#include "core/time/time_service.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

class PlayerCommunityCollection : public BasePlayerComponent {
public:
    static constexpr int MOST_REWARDS = 3;  // in all

    int DailyRewardCount = 0;
    DateTime TimeRefresh = TimeService::TodayMidnight();
    bool DailyReceived = false;  // no more rewards today

    void OnNewDayRefresh() { DailyReceived = DailyRewardCount >= MOST_REWARDS; }
    bool CanReceiveDailyReward() const { return DailyRewardCount < MOST_REWARDS && !DailyReceived; }
    void OnDailyRewardReceived() {
        ++DailyRewardCount;
        DailyReceived = true;
    }

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(DailyRewardCount, "DailyRewardCount", "daily_reward_count");
        f(TimeRefresh, "TimeRefresh", "time_refresh");
        f(DailyReceived, "DailyReceived", "daily_received");
    }
};

inline constexpr SaveSlotOf<PlayerCommunityCollection> CommunityCollection{
    PlayerCollectionName::PLAYER_COMMUNITY};
