#include "economy/ads/ads_service.h"

#include "base/messenger.h"
#include "core/text/localize_service.h"
#include "player/badges/notification_service.h"
#include "player/tracking/tracking_service.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"

Task<> AdsService::Initialize() {
    CreateOrLoadPlayerCollection();
    RenewDaily(&PlayerAdsCollection::TimeRefresh, MessageConstant::FIRST_ORDER);
    Single<TimeUpdateService>().RegisterUpdateRealTime(*this);
    co_return;
}

void AdsService::OnNewDay(bool) {
    _playerData->CurrentHeroAdTime = TimeService::CurrentTime();
    _playerData->HasShowHeroAdToday = false;
    _playerData->IsHeroAdsTimeout = false;
}

void AdsService::ShowAd(AdCallback callback, AdPlacementType adPlacementType,
                        const std::string& placementParam) {
    if (!callback) callback = [](bool) {};
    if (CanActiveRemoveAd()) {
        ++_playerData->AdCount;
        SavePlayerCollection();
        callback(true);
    } else if (_controller.IsHaveVideoRewarded()) {
        _controller.ShowRewardedAd(ToText(adPlacementType) + placementParam,
                                   [this, callback = std::move(callback)](ShowAdResult result) {
                                       if (result == ShowAdResult::Finished) {
                                           OnWatched(callback);
                                       } else {
                                           callback(false);
                                       }
                                   });
    } else {
        UIService::ShowToastNotification(Localized(LocalizeConstant::AD_NOT_AVAILABLE));
        callback(false);
    }
}

void AdsService::OnWatched(const AdCallback& callback) {
    ++_playerData->AdCount;
    Single<TrackingService>().IncreaseIaa();
    SavePlayerCollection();
    Guarded([&] { callback(true); });
    WorldMessenger::Pub(WatchAdMessage());
}

void AdsService::OnAddNewRemoveAd(int dayAdd) {
    _playerData->AddRemoveAdActive(dayAdd);
    WorldMessenger::Pub(ActiveRemoveAdMessage());
    SavePlayerCollection();
}

bool AdsService::CanShowHeroAdsBonus() const {
    int heroId = GetIdHeroWatchAds();
    return heroId >= 0 && !IsOwnedHero(heroId) && !IsHeroAdsTimeout() &&
           PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::hero);
}

void AdsService::WatchFirstAdBonus(AdCallback callback, AdPlacementType adPlacementType,
                                   const std::string& placementParam) {
    auto count = [this, callback = std::move(callback)](bool isWatched) {
        if (isWatched) {
            ++_playerData->FirstAdBonusCount;
            SavePlayerCollection();
            NotificationService::PushNotification(NotificationType::HERO);
        }
        if (callback) callback(isWatched);
    };
    ShowAd(std::move(count), adPlacementType, placementParam);
}

void AdsService::StartHeroAdsCountDown() {
    if (IsHeroAdsTimeout() || std::exchange(_playerData->HasShowHeroAdToday, true)) return;
    _playerData->CurrentHeroAdTime = TimeService::CurrentTime();
    WorldMessenger::Pub(HeroAdsStartCoolDownMessage());
    SavePlayerCollection();
}

Task<> AdsService::ShowFreeHeroPack(std::function<void()> onClosePack) {
    StartHeroAdsCountDown();
    if (CanShowHeroAdsBonus() && UIService::Exists(ActivityType::activity_show_hero_ads)) {
        co_await UIService::OpenActivity(ActivityType::activity_show_hero_ads, Args(onClosePack));
    } else if (onClosePack) {
        onClosePack();
    }
}

void AdsService::UpdateRealTime(float) {
    bool isTimeout = GetTimeRemainForHeroAds() < 0;
    if (std::exchange(_playerData->IsHeroAdsTimeout, isTimeout) == isTimeout) return;
    SavePlayerCollection();
    WorldMessenger::Pub(HeroAdsTimeoutMessage());
}
