#include "lobby/quests/quest_service.h"

#include "core/text/utility_game.h"
#include "economy/rewards/resource_service.h"
#include "engine/tables.h"
#include "lobby/quests/daily_quest_service.h"
#include "player/badges/notification_service.h"
#include "words/resource_rows.h"

void QuestService::Initialize() {
    if (_weekly) return;
    _configData = &Single<Tables>().Load<QuestBonusDataConfig>();
    _weekly = std::make_unique<WeeklyQuestService>(_playerData);
}

bool QuestService::CanClaimRewardBonus(int id) const {
    const QuestBonusData* bonus = _configData ? _configData->bonusRewardQuests.Find(id) : nullptr;
    return bonus && _playerData.NumberQuestDone >= bonus->scoreClaim;
}

bool QuestService::ClaimedRewardBonus(int id) const {
    return std::ranges::count(_playerData.RewardClaim, id) > 0;
}

float QuestService::GetBonusProgress() const {
    if (!_configData) return 0;
    std::vector<int> steps;
    for (const QuestBonusData& bonus : _configData->bonusRewardQuests) steps.push_back(bonus.scoreClaim);
    return std::min(UtilityGame::GetProgressPercent(_playerData.NumberQuestDone, steps), 1.0f);
}

std::vector<ResourceItem> QuestService::GetResourceItemsBonus(int id) const {
    return ToResourceItems(_configData->bonusRewardQuests.Get(id).rewards);
}

std::vector<ResourceItem> QuestService::ClaimRewardBonus(int id) {
    if (!CanClaimRewardBonus(id) || ClaimedRewardBonus(id)) return {};
    std::vector<ResourceItem> rewards = ResourceService::Claim(
        EarnSource::daily_quest,
        [&] {
            _playerData.RewardClaim.push_back(id);
            std::vector<ResourceItem> items = GetResourceItemsBonus(id);
            return ResourceService::GetRewardConverted(items, true);
        },
        std::to_string(id));
    NotificationService::PushNotification(NotificationType::QUEST);
    return rewards;
}

bool QuestService::GetNotification() const {
    if (!_weekly) return false;
    return PlayerService::DailyQuestService().IsHaveClaimableQuest() || GetNotificationWeekly() ||
           std::ranges::any_of(_configData->bonusRewardQuests, [this](const QuestBonusData& bonus) {
               return CanClaimRewardBonus(bonus.id) && !ClaimedRewardBonus(bonus.id);
           });
}
