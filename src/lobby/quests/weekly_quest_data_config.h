#pragma once
#include "lobby/quests/daily_quest_data_config.h"

struct WeeklyQuestDataConfig {
    static constexpr std::string_view Key = "Quest.WeeklyQuestDataConfig";
    int numberQuestConfig = 5;  // number of quests drawn each week
    TableRows<QuestDataConfig> weeklyQuests;

    FIELDS(numberQuestConfig, weeklyQuests)
};

// The rewards for a number of finished quests.
struct QuestBonusData {
    int id = 0;
    int scoreClaim = 0;
    std::vector<RewardDataConfig> rewards;

    int Key() const { return id; }
    FIELDS(id, scoreClaim, rewards)
};

struct QuestBonusDataConfig {
    static constexpr std::string_view Key = "Quest.QuestBonusDataConfig";
    TableRows<QuestBonusData> bonusRewardQuests;  // the smallest number first

    FIELDS(bonusRewardQuests)
};
