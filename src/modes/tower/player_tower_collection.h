#pragma once
#include "core/time/past_time.h"
#include "core/time/time_service.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

// The player's progress in the tower. The tickets are a currency of MoneyService.
class PlayerTowerCollection : public BasePlayerComponent {
public:
    DateTime TimeRefresh = TimeService::TodayMidnight();  // of the two counts
    int Level = 1;                                        // present level
    int Floor = 1;                                        // next floor in this level
    PastTime TimeGetTicket = TimeService::CurrentTime();  // start of the wait for the next ticket
    bool IsAutoPlay = false;
    bool IsClaimedPassLevel = true;  // whether the chest of the last cleared level was opened
    int NumberBuyTicket = 0;
    int NumberWatchAdTicket = 0;

    void OnNewDayRefresh() { NumberBuyTicket = NumberWatchAdTicket = 0; }

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(TimeRefresh, "TimeRefresh", "time_refresh");
        f(Level, "Level", "tower_level");
        f(Floor, "Floor", "tower_floor");
        f(TimeGetTicket, "TimeGetTicket", "tower_time_get_ticket");
        f(IsAutoPlay, "IsAutoPlay", "tower_auto_play");
        f(IsClaimedPassLevel, "IsClaimedPassLevel", "tower_claimed_pass_level");
        f(NumberBuyTicket, "NumberBuyTicket", "tower_number_buy_ticket");
        f(NumberWatchAdTicket, "NumberWatchAdTicket", "tower_number_watch_ad_ticket");
    }
};

inline constexpr SaveSlotOf<PlayerTowerCollection> TowerCollection{PlayerCollectionName::PlAYER_TOWER};
