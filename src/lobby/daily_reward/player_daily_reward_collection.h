#pragma once
#include "core/time/time_service.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

class PlayerDailyRewardCollection : public BasePlayerComponent {
public:
    DateTime TimeRefreshDaily = TimeService::TodayMidnight();
    int CurrentDay = 1;  // day of the calendar, from 1
    bool IsClaimed = false;
    bool IsFirstShowToday = false;  // the player has seen the window today

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(TimeRefreshDaily, "TimeRefreshDaily", "time_refresh_daily");
        f(CurrentDay, "CurrentDay", "current_day");
        f(IsClaimed, "IsClaimed", "is_claimed");
        f(IsFirstShowToday, "IsFirstShowToday", "first_show_today");
    }
};

inline constexpr SaveSlotOf<PlayerDailyRewardCollection> DailyRewardCollection{
    PlayerCollectionName::PLAYER_DAILY_REWARD};
