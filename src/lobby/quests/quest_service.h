#pragma once
#include "lobby/quests/weekly_quest_service.h"

// Joins the quests of the day with those of a week, and pays for how many of the latter are done. The game
// does not start it: until somebody does, there are no weekly quests, and nothing to take.
class QuestService {
public:
    void Initialize();

    WeeklyQuestService* WeeklyQuests() const { return _weekly.get(); }  // null before the start

    bool CanClaimRewardBonus(int id) const;  // enough are done
    bool ClaimedRewardBonus(int id) const;
    float GetBonusProgress() const;  // 0 to 1, in equal steps
    std::vector<ResourceItem> GetResourceItemsBonus(int id) const;
    // Gives what was granted: nothing when there is nothing to take.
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
