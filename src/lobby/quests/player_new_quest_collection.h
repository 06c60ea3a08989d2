#pragma once
#include "lobby/quests/quest_data.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

// The score of a day or of a week.
struct QuestScore {
    int Score = 0;
    std::vector<int> BonusRewardClaimed;  // scores whose chests were claimed
};

// A day, and the week around it.
struct PlayerQuestDay {
    DateTime TimeRefreshDailyQuest;
    DateTime TimeRefreshWeeklyQuest;  // the midnight at which the week ends
    QuestScore Daily, Weekly;
    PlayerQuests DailyQuests;

    template <class F>
    void Fields(F& f) {
        f(TimeRefreshDailyQuest, "TimeRefreshDailyQuest", "time_refresh_daily_quest");
        f(TimeRefreshWeeklyQuest, "TimeRefreshWeeklyQuest", "time_refresh_weekly_quest");
        f(Daily.Score, "DailyScore", "daily_score");
        f(Weekly.Score, "WeeklyScore", "weekly_score");
        f(Daily.BonusRewardClaimed, "DailyBonusRewardClaimed", "daily_bonus_reward_claimed");
        f(Weekly.BonusRewardClaimed, "WeeklyBonusRewardClaimed", "weekly_bonus_reward_claimed");
        f(DailyQuests, "DailyQuests", "daily_quest");
    }
};

class PlayerNewQuestCollection : public BasePlayerComponent, public PlayerQuestDay {
public:
    PlayerQuestDay LastDay;  // returns if only a fast clock has ended it

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        PlayerQuestDay::Fields(f);
        f(LastDay, "LastDay", "last_day");
    }
};

inline constexpr SaveSlotOf<PlayerNewQuestCollection> QuestCollection{PlayerCollectionName::PLAYER_NEW_QUEST};
