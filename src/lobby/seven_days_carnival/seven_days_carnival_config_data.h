#pragma once
#include "base/table_rows.h"
#include "lobby/quests/quest_data.h"
#include "words/resource_item.h"

struct QuestEventItemConfig {
    int questId = 0;  // begins with the day: 301 is the first quest of day 3
    QuestData questData;
    std::vector<RewardDataConfig> rewards;

    int Key() const { return questId; }
    int Day() const { return questId / 100; }
    FIELDS(questId, questData, rewards)
};

struct QuestEventDataConfig {
    int eventId = 0;
    bool isActive = false;
    int minLevelUnlock = 0, maxLevelUnlock = 0;  // for players whose next campaign level is in this range
    float timeFinish = 0;                        // days
    float timeOpenNextQuest = 1;                 // days between the openings of two days of quests
    TableRows<QuestEventItemConfig> quests;      // must be sorted by day

    int Key() const { return eventId; }
    int NumberOfQuestDay() const { return quests.empty() ? 0 : std::prev(quests.end())->Day(); }
    FIELDS(eventId, isActive, minLevelUnlock, maxLevelUnlock, timeFinish, timeOpenNextQuest, quests)
};

// A prize for a number of activity points. It can be claimed once.
struct BigRewardItemConfig {
    int rewardId = 0;
    int activityPointRequired = 0;
    std::vector<RewardDataConfig> rewards;

    int Key() const { return rewardId; }
    FIELDS(rewardId, activityPointRequired, rewards)
};
struct BigRewardDataConfig {
    int eventId = 0;
    TableRows<BigRewardItemConfig> rewards;  // the fewest points first

    int Key() const { return eventId; }
    FIELDS(eventId, rewards)
};

struct EventPackConfig {
    std::string packId;  // also the id of the product
    std::string localizeKey, localizeParam;
    bool isFree = false;
    std::vector<RewardDataConfig> rewards;

    FIELDS(packId, localizeKey, localizeParam, isFree, rewards)
};
struct EventSaleItemConfig {
    int day = 0;  // first day on which the packs are offered
    std::vector<EventPackConfig> eventPacks;

    int Key() const { return day; }
    FIELDS(day, eventPacks)
};
struct EventSaleDataConfig {
    int eventId = 0;
    TableRows<EventSaleItemConfig> sales;

    int Key() const { return eventId; }
    FIELDS(eventId, sales)
};

struct SevenDaysCarnivalConfigData {
    static constexpr std::string_view Key = "GameEvent.SevenDaysCarnivalConfigData";
    TableRows<QuestEventDataConfig> eventQuests;
    TableRows<BigRewardDataConfig> bigRewards;
    TableRows<EventSaleDataConfig> eventSales;

    // Returns the first event for a player of this level that is not among doneEvents; -1 if there is none.
    int GetActiveEvent(int level, const std::vector<int>& doneEvents) const;

    struct Pack {
        const EventPackConfig* row = nullptr;
        int eventId = 0;
        int day = 0;
    };
    // `row` is null if no event has this pack.
    Pack GetEventPack(std::string_view packId) const;

    FIELDS(eventQuests, bigRewards, eventSales)
};
