#include "economy/ads/ads_service.h"

#include "base/messenger.h"
#include "core/text/localize_service.h"
#include "player/tracking/tracking_service.h"
#include "windows/service/ui_service.h"

Task<> AdsService::Initialize() {
    CreateOrLoadPlayerCollection();
    co_return;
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
