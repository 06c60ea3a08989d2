#pragma once
#include "base/messenger.h"
#include "lobby/quests/quest_helper.h"
#include "lobby/quests/weekly_quest_data_config.h"
#include "words/result_code.h"

// The quests of a week. They are not saved, and end with the program.
struct PlayerQuestCollection {
    DateTime TimeRefreshWeeklyQuest;
    PlayerQuests WeeklyQuests;
    int NumberQuestDone = 0;
    std::vector<int> RewardClaim;  // ids of the claimed rewards for finished quests
};

// Draws quests for each week, from Monday to Monday.
class WeeklyQuestService {
public:
    explicit WeeklyQuestService(PlayerQuestCollection& playerData);

    std::vector<BaseQuest*> GetWeeklyQuests();
    int GetNumberQuestDone() const;
    std::string GetProgressContentWeekly() const;
    bool IsHaveClaimableQuest() const;
    // Does nothing: weekly quests pay together, see QuestService::ClaimRewardBonus().
    static ResultCode ClaimOneQuest(int) { return LogicCode::SUCCESS; }
    void RandomQuestNew(int numberQuest);

private:
    void CheckNewWeekRefresh();
    void InitWeeklyQuests();
    void RunQuests();

    const WeeklyQuestDataConfig* _configData;
    PlayerQuestCollection& _playerData;
    Quests _quests;
    Subscriptions _subscriptions;
};
