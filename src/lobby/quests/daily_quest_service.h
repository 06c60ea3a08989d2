#pragma once
#include "economy/rewards/reward_state.h"
#include "lobby/quests/daily_quest_data_config.h"
#include "lobby/quests/player_new_quest_collection.h"
#include "lobby/quests/quest_service_of.h"
#include "player/badges/notification_type.h"
#include "words/result_code.h"

#define QUEST_RESET_TYPES(X) X(none, 0) X(daily, 1) X(weekly, 2)
DEFINE_ENUM(QuestResetType, QUEST_RESET_TYPES)

struct ClaimDailyQuest {
    int idQuest;
    int numberClaim = 1;
};

// The quests of each day. They pay a score that fills two bars with chests: one for the day, and one for
// seven days.
class DailyQuestService : public QuestServiceOf<QuestCollection> {
public:
    Task<> Initialize();
    void UpdatePlayerCollection() override;

    // ---- quests ----

    std::vector<BaseQuest*> GetDailyQuests();  // claimable quests first
    const QuestDataConfig& GetQuestDataConfig(int questId) const {
        return _configData->dailyQuests.Get(questId);
    }
    ResultCode ClaimOneQuest(int questId);
    void AddScore(int score);

    // ---- chests, of the day or of the week ----

    const TableRows<BonusRewardCsv>& BonusRewardConfigs(QuestResetType period) const {
        return period == QuestResetType::daily ? _configData->dailyRewardBonus
                                               : _configData->weeklyRewardBonus;
    }
    int GetScore(QuestResetType period) const { return Of(period).Score; }
    int GetTotalScore(QuestResetType period) const;  // score of the last chest
    RewardState BonusRewardState(QuestResetType period, int score) const;
    // Return the granted rewards; an empty list if there is nothing to claim.
    std::vector<ResourceItem> ClaimBonusReward(QuestResetType period, int score);
    std::vector<ResourceItem> ClaimAllRewards(QuestResetType period);

    bool IsHaveClaimableQuest() const;

private:
    void OnNewDay(bool pushNotification) override;
    bool IsLastDay(DateTime day) const override;
    void PushNotification() override;
    void InitDailyQuests();
    void CheckNewWeekRefresh();
    bool CanClaimAnyChest(QuestResetType period) const;
    QuestScore& Of(QuestResetType period) const {
        return period == QuestResetType::daily ? _playerData->Daily : _playerData->Weekly;
    }

    const DailyQuestDataConfig* _configData = nullptr;
    ISubscription _unlock;
};

namespace PlayerService {
inline ::DailyQuestService& DailyQuestService() { return Single<::DailyQuestService>(); }
}
