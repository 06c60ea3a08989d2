#include "lobby/community/community_service.h"

#include "economy/money/money_service.h"
#include "engine/tables.h"
#include "modes/campaign/run/campaign_service.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "player/settings/setting_tables.h"
#include "windows/service/ui_service.h"

Task<> CommunityService::Initialize() {
    CreateOrLoadPlayerCollection();
    RenewDaily(&PlayerCommunityCollection::TimeRefresh);
    _passCampaign = WorldMessenger::Sub<PassCampaignMessage>([](const PassCampaignMessage& message) {
        if (message.LevelPass == LEVEL_CAMPAIGN_PASS) PushNotification();
    });
    co_return;
}

void CommunityService::OnNewDay(bool pushNotification) {
    _playerData->OnNewDayRefresh();
    if (pushNotification) PushNotification();
}

// The badge can ask before this service has started.
bool CommunityService::CanClaimRewards() const {
    return _playerData && _playerData->CanReceiveDailyReward() &&
           !Single<Tables>().Load<LinkConfigData>().community.empty();
}

bool CommunityService::CanShowNotification() const {
    return CanClaimRewards() && PlayerService::CampaignService().GetLevelPassMax() >= LEVEL_CAMPAIGN_PASS;
}

void CommunityService::ClaimRewards() {
    if (!CanClaimRewards()) return;
    Single<SaveFiles>().WriteTogether([this] {
        _playerData->OnDailyRewardReceived();
        SavePlayerCollection();
        PlayerService::MoneyService().AddMoney(MoneyType::gem, GEM_RECEIVE_AMOUNT, true);
    });
    PushNotification();
    UIService::ShowReward({ResourceType::money, ToNumber(MoneyType::gem), GEM_RECEIVE_AMOUNT});
}

void CommunityService::PushNotification() {
    NotificationService::PushNotification(NotificationType::COMMUNITY);
}
