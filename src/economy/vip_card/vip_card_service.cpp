#include "economy/vip_card/vip_card_service.h"

#include "core/time/time_sync_service.h"
#include "economy/rewards/resource_routes.h"
#include "economy/rewards/resource_service.h"
#include "engine/tables.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "windows/service/ui_service.h"
#include "words/resource_rows.h"

namespace {

EarnSource GetEarnSource(VipCardType type) {
    constexpr std::array sources = {EarnSource::monthly_vip, EarnSource::lifetime_vip, EarnSource::mine_vip};
    return sources[static_cast<size_t>(type)];
}

}

Task<> VipCardService::Initialize() {
    CreateOrLoadPlayerCollection();
    SavePlayerCollection();
    _config = &Single<Tables>().Load<VipCardConfigData>();
    RenewDaily(&PlayerVipCardCollection::TimeRefresh, MessageConstant::FIRST_ORDER);
    Single<TimeUpdateService>().RegisterUpdateRealTime(*this);
    co_return;
}

bool VipCardService::IsSold(VipCardType type) const {
    return std::ranges::all_of(GetConfig(type).benefitRewards, [](const ResourceItemCsv& benefit) {
        return ResourceRoutes::CanGrant(benefit.ToResourceItem());
    });
}

// ---- daily rewards ----

bool VipCardService::CanClaimedVipCardDaily(VipCardType type) const {
    return IsHaveVipCard(type) && (*_playerData)[type].DailyRewardClaim <= 0;
}

std::vector<ResourceItem> VipCardService::ClaimedDailyReward() {
    std::vector<ResourceItem> rewards =
        ResourceService::Claim(EarnSource::daily_claim, [this]() -> std::vector<ResourceItem> {
            if (!CanClaimedDailyReward()) return {};
            ++_playerData->DailyRewardClaim;
            SavePlayerCollection();
            return ToResourceItems(GetDailyFreeRewards());
        });
    PushNotification();
    return rewards;
}

std::vector<ResourceItem> VipCardService::ClaimedVipCardDaily(VipCardType type) {
    if (!CanClaimedVipCardDaily(type)) return {};
    std::vector<ResourceItem> rewards = ToResourceItems(GetConfig(type).dailyClaimRewards);
    Single<SaveFiles>().WriteTogether([&] {
        ++(*_playerData)[type].DailyRewardClaim;
        SavePlayerCollection();
        ResourceService::AddAll(rewards, GetEarnSource(type), "daily_claim", ResourceFromType::iap, true);
    });
    PushNotification();
    return rewards;
}

void VipCardService::OnNewDay(bool pushNotification) {
    _playerData->ResetDay();
    if (pushNotification) PushNotification();
}

bool VipCardService::GetNotification() const {
    return CanClaimedDailyReward() ||
           std::ranges::any_of(EnumList<VipCardType>::items,
                               [this](const auto& type) { return CanClaimedVipCardDaily(type.first); });
}

void VipCardService::PushNotification() { NotificationService::PushNotification(NotificationType::VIP_CARD); }

// ---- cards ----

bool VipCardService::BuyVipCard(VipCardType type) {
    if (!IsSold(type)) return false;
    CheckVipCardExpire(type);
    PlayerVipCard& card = (*_playerData)[type];
    bool hasBenefits = card.Duration > 0;
    const VipCardConfig& config = GetConfig(type);
    std::vector<ResourceItem> rewards = ToResourceItems(config.rewards);
    Single<SaveFiles>().WriteTogether([&] {
        card.AddActive(config.timeActive);
        SavePlayerCollection();
        ResourceService::AddAll(rewards, GetEarnSource(type), "", ResourceFromType::iap, true);
        if (hasBenefits) return;
        ResourceService::AddAll(ToResourceItems(config.benefitRewards), GetEarnSource(type), "",
                                ResourceFromType::iap, false);
    });
    UIService::ShowRewards(std::move(rewards)).Forget();
    PushNotification();
    WorldMessenger::Pub(BuyVipCardMessage{type});
    return true;
}

// Waits while the time server is being asked. If the clock is set back later, the benefits return.
void VipCardService::CheckVipCardExpire(VipCardType type) {
    PlayerVipCard& card = (*_playerData)[type];
    bool hasBenefits = card.Duration != 0;
    if (hasBenefits == card.IsActive() || !Single<TimeSyncService>().CanUpdateTime) return;
    std::vector<ResourceItem> benefits = ToResourceItems(GetConfig(type).benefitRewards);
    Single<SaveFiles>().WriteTogether([&] {
        hasBenefits ? card.RunOut() : card.GoOn();
        SavePlayerCollection();
        if (hasBenefits) {
            ResourceService::SubAll(benefits, SpendSource::none, "");
        } else {
            ResourceService::AddAll(benefits, GetEarnSource(type), "", ResourceFromType::iap, false);
        }
    });
    PushNotification();
}

void VipCardService::UpdateRealTime(float) {
    for (const auto& [type, name] : EnumList<VipCardType>::items) CheckVipCardExpire(type);
}
