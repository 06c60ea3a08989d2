#pragma once
#include "base/table_rows.h"
#include "lobby/quests/quest_data.h"
#include "words/resource_item.h"

struct QuestEventItemConfig {
    int questId = 0;  // begins with its day: 301 is the first of the third
    QuestData questData;
    std::vector<RewardDataConfig> rewards;

    int Key() const { return questId; }
    int Day() const { return questId / 100; }
    FIELDS(questId, questData, rewards)
};

struct QuestEventDataConfig {
    int eventId = 0;
    bool isActive = false;
    int minLevelUnlock = 0, maxLevelUnlock = 0;  // the level of the campaign that comes next
    float timeFinish = 0;                        // days
    float timeOpenNextQuest = 1;                 // days, until the quests of the next one open
    TableRows<QuestEventItemConfig> quests;      // those of the last day at the end

    int Key() const { return eventId; }
    int NumberOfQuestDay() const { return quests.empty() ? 0 : std::prev(quests.end())->Day(); }
    FIELDS(eventId, isActive, minLevelUnlock, maxLevelUnlock, timeFinish, timeOpenNextQuest, quests)
};

// What a number of points is worth, once.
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
    std::string packId;  // also that of the product
    std::string localizeKey, localizeParam;
    bool isFree = false;
    std::vector<RewardDataConfig> rewards;

    FIELDS(packId, localizeKey, localizeParam, isFree, rewards)
};
struct EventSaleItemConfig {
    int day = 0;  // from which on they are offered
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

    // The first event for a player of this level that he has not had; -1 when there is none.
    int GetActiveEvent(int level, const std::vector<int>& doneEvents) const;

    struct Pack {
        const EventPackConfig* row = nullptr;
        int eventId = 0;
        int day = 0;
    };
    // The row is null when no event has it.
    Pack GetEventPack(std::string_view packId) const;

    FIELDS(eventQuests, bigRewards, eventSales)
};
