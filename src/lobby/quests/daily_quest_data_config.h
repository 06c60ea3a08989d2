#pragma once
#include "base/table_rows.h"
#include "lobby/quests/quest_data.h"
#include "words/direction_types.h"
#include "words/resource_item.h"

struct QuestDataConfig {
    int id = 0;
    QuestData questData;
    int questAd = 0;  // above 0: the player watches videos for it
    RewardDataConfig reward;
    DirectionType directionType = DirectionType::none;
    int directionId = -1;

    int Key() const { return id; }
    bool IsQuestAd() const { return questAd > 0; }
    FIELDS(id, questData, questAd, reward, directionType, directionId)
};

// A chest that opens at a score.
struct BonusRewardCsv {
    int scoreClaim = 0;
    RewardDataConfig reward;

    int Key() const { return scoreClaim; }
    FIELDS(scoreClaim, reward)
};

struct DailyQuestDataConfig {
    static constexpr std::string_view Key = "Quest.DailyQuestDataConfig";
    TableRows<QuestDataConfig> dailyQuests;
    TableRows<BonusRewardCsv> dailyRewardBonus;  // the lowest score first
    TableRows<BonusRewardCsv> weeklyRewardBonus;

    FIELDS(dailyQuests, dailyRewardBonus, weeklyRewardBonus)
};
