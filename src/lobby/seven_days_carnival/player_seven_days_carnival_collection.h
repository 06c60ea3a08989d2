#pragma once
#include "core/time/past_time.h"
#include "core/time/time_service.h"
#include "lobby/quests/quest_data.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

// An event, and what the player has reached in it.
struct PlayerCarnival {
    DateTime TimeStartEvent;  // its end counts from here
    PastTime TimeFirstDay;    // and the days that are open from here
    int ActivityPoint = 0;
    std::vector<int> BigRewardClaimed;
    std::vector<std::string> PackClaimed;
    int ActiveEvent = -1;  // 0 and below: no event
    PlayerQuests EventQuests;

    // Starts an event without points, claimed rewards or quests.
    void InitEvent() {
        TimeStartEvent = LatestDay::Today();
        TimeFirstDay = TimeStartEvent;
        ActivityPoint = 0;
        BigRewardClaimed.clear();
        PackClaimed.clear();
        EventQuests.clear();
    }

    template <class F>
    void Fields(F& f) {
        f(TimeStartEvent, "TimeStartEvent", "time_start_event");
        f(TimeFirstDay, "TimeFirstDay", "time_first_day", TimeStartEvent);
        f(ActivityPoint, "ActivityPoint", "activity_point", 0);
        f(BigRewardClaimed, "BigRewardClaimed", "big_reward_claimed");
        f(PackClaimed, "PackClaimed", "pack_claimed");
        f(ActiveEvent, "ActiveEvent", "active_event", -1);
        f(EventQuests, "EventQuests", "event_quests");
    }
};

class PlayerSevenDaysCarnivalCollection : public BasePlayerComponent, public PlayerCarnival {
public:
    std::vector<int> DoneEvents;  // ids of the events that are over
    PlayerCarnival LastEvent;     // returns if only a wrong clock has ended it

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        PlayerCarnival::Fields(f);
        f(DoneEvents, "DoneEvents", "done_events");
        f(LastEvent, "LastEvent", "last_event");
    }
};

inline constexpr SaveSlotOf<PlayerSevenDaysCarnivalCollection> SevenDaysCarnivalCollection{
    PlayerCollectionName::SEVEN_DAYS_CARNIVAL};
