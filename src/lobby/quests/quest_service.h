#pragma once
#include "lobby/quests/weekly_quest_service.h"

// Weekly quests, and rewards for the number of finished ones. The game never calls Initialize(): without it
// there are no weekly quests, and nothing to claim.
class QuestService {
public:
    void Initialize();

    WeeklyQuestService* WeeklyQuests() const { return _weekly.get(); }  // null before Initialize()

    bool CanClaimRewardBonus(int id) const;  // enough quests are done
    bool ClaimedRewardBonus(int id) const;
    float GetBonusProgress() const;  // 0 to 1; each reward is an equal step
    std::vector<ResourceItem> GetResourceItemsBonus(int id) const;
    // Returns the granted rewards; an empty list if there is nothing to claim.
    std::vector<ResourceItem> ClaimRewardBonus(int id);
    void AddQuestDone(int valueQuest) { _playerData.NumberQuestDone += valueQuest; }

    bool GetNotification() const;
    bool GetNotificationWeekly() const { return _weekly && _weekly->IsHaveClaimableQuest(); }

private:
    const QuestBonusDataConfig* _configData = nullptr;
    PlayerQuestCollection _playerData;
    std::unique_ptr<WeeklyQuestService> _weekly;
};

namespace PlayerService {
inline ::QuestService& QuestService() { return Single<::QuestService>(); }
}
