#include "lobby/daily_reward/daily_reward_service.h"

#include "economy/rewards/resource_service.h"
#include "engine/tables.h"
#include "player/badges/notification_service.h"
#include "player/unlock/unlock_feature_service.h"
#include "words/resource_rows.h"

Task<> DailyRewardService::Initialize() {
    _config = &Single<Tables>().Load<DailyRewardConfigData>();
    CreateOrLoadPlayerCollection();
    RenewDaily(&PlayerDailyRewardCollection::TimeRefreshDaily);
    _unlock = WorldMessenger::Sub<UnlockNewFeatureMessage>([](const UnlockNewFeatureMessage& message) {
        if (message.FeatureType == FeatureType::daily_reward) PushNotification();
    });
    co_return;
}

void DailyRewardService::OnNewDay(bool pushNotification) {
    if (std::exchange(_playerData->IsClaimed, false)) {
        _playerData->CurrentDay = _config->GetNextDay(_playerData->CurrentDay);
    }
    _playerData->IsFirstShowToday = false;
    if (pushNotification) PushNotification();
}

RewardState DailyRewardService::GetDailyRewardState(int day) const {
    if (day > _playerData->CurrentDay) return RewardState::NOT_AVAILABLE;
    return day == _playerData->CurrentDay && CanClaim() ? RewardState::CAN_CLAIM : RewardState::CLAIMED;
}

std::vector<ResourceItem> DailyRewardService::ClaimReward() {
    int day = _playerData->CurrentDay;
    auto take = [&]() -> std::vector<ResourceItem> {
        if (std::exchange(_playerData->IsClaimed, true)) return {};
        SavePlayerCollection();
        return ToResourceItems(_config->rows.Get(day).rewards);
    };
    std::vector<ResourceItem> rewards =
        ResourceService::Claim(EarnSource::daily_reward, take, std::to_string(day));
    PushNotification();
    return rewards;
}

void DailyRewardService::SetFirstShowToday() {
    if (!std::exchange(_playerData->IsFirstShowToday, true)) SavePlayerCollection();
}

// The badge can ask before this service has started.
bool DailyRewardService::GetNotification() const {
    return _playerData && PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::daily_reward) &&
           CanClaim();
}

void DailyRewardService::PushNotification() {
    NotificationService::PushNotification(NotificationType::DAILY_REWARD);
}
