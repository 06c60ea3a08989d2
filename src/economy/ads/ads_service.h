#pragma once
#include "economy/ads/app_lovin_controller.h"
#include "economy/ads/player_ads_collection.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"
#include "words/ad_types.h"

// A video was watched to its end.
struct WatchAdMessage {};
// The player need not watch videos any more, or for a while.
struct ActiveRemoveAdMessage {};

// The one way to a rewarded video. Who asks for one grants his own reward when he hears true, and keeps his
// own daily limit. Without ads to watch, every request succeeds at once.
class AdsService : public PlayerServiceOf<AdsCollection> {
public:
    using AdCallback = std::function<void(bool isWatched)>;

    // Long before the save is loaded. The callback comes when the videos are ready to be asked for.
    void InitializeMaxSdk(std::function<void()> callback) { _controller.Initialize(std::move(callback)); }
    Task<> Initialize();

    void ShowAd(AdCallback callback, AdPlacementType adPlacementType, const std::string& placementParam = "");

    bool CanActiveRemoveAd() const { return _playerData && GetRemoveAdRemainTime() != 0; }
    int64_t GetRemoveAdRemainTime() const { return _playerData->GetRemainTime(); }
    void OnAddNewRemoveAd(int dayAdd);
    int GetAdCount() const { return _playerData->AdCount; }

private:
    void OnWatched(const AdCallback& callback);

    AppLovinController _controller;
};

namespace PlayerService {
inline ::AdsService& AdsService() { return Single<::AdsService>(); }
}
