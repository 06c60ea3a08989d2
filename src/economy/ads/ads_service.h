#pragma once
#include "core/time/time_update_service.h"
#include "economy/ads/app_lovin_controller.h"
#include "economy/ads/player_ads_collection.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"
#include "words/ad_types.h"

// A video was watched to its end.
struct WatchAdMessage {};
// The player need not watch videos any more, or for a while.
struct ActiveRemoveAdMessage {};
// The day's time for winning a hero with videos has begun, and has run out, or not yet: the clock was fast.
struct HeroAdsStartCoolDownMessage {};
struct HeroAdsTimeoutMessage {};

// The one way to a rewarded video. Who asks for one grants his own reward when he hears true, and keeps his
// own daily limit. Without ads to watch, every request succeeds at once.
//
// Each day it offers a hero for two hours: three videos, watched on any days, win him.
class AdsService : public PlayerServiceOf<AdsCollection>, public IUpdateRealTime {
public:
    static constexpr int FIRST_ADS_COUNT = 3;
    static constexpr double SHOW_HERO_ADS_TIME = 7200;

    using AdCallback = std::function<void(bool isWatched)>;

    // Long before the save is loaded. The callback comes when the videos are ready to be asked for.
    void InitializeMaxSdk(std::function<void()> callback) { _controller.Initialize(std::move(callback)); }
    Task<> Initialize();

    void ShowAd(AdCallback callback, AdPlacementType adPlacementType, const std::string& placementParam = "");

    bool CanActiveRemoveAd() const { return _playerData && GetRemoveAdRemainTime() != 0; }
    int64_t GetRemoveAdRemainTime() const { return _playerData->GetRemainTime(); }
    void OnAddNewRemoveAd(int dayAdd);
    int GetAdCount() const { return _playerData->AdCount; }

    // ---- the hero for videos ----
    // The heroes join with who that is, -1 for nobody, and whether the player has him.
    std::function<int()> GetIdHeroWatchAds = [] { return -1; };
    std::function<bool(int heroId)> IsOwnedHero = [](int) { return false; };

    int FirstAdBonusCount() const { return _playerData->FirstAdBonusCount; }
    bool HasShowHeroAdToday() const { return _playerData->HasShowHeroAdToday; }
    bool IsHeroAdsTimeout() const { return _playerData->IsHeroAdsTimeout; }
    bool CanClaimFirstAdBonus(int heroId) const {
        return !IsOwnedHero(heroId) && FirstAdBonusCount() >= FIRST_ADS_COUNT;
    }
    bool CanShowHeroAdsBonus() const;
    // ShowAd that counts for him.
    void WatchFirstAdBonus(AdCallback callback, AdPlacementType adPlacementType,
                           const std::string& placementParam = "");
    // Whoever shows the offer calls it; the first time of a day counts.
    void StartHeroAdsCountDown();
    double GetTimeRemainForHeroAds() const {
        TimeSpan passed = TimeService::CurrentTime() - _playerData->CurrentHeroAdTime;
        return SHOW_HERO_ADS_TIME - std::max(passed.TotalSeconds(), 0.0);
    }
    // He has been offered today, and still can be won.
    bool IsShowTimeRemainHeroAds() {
        return CanShowHeroAdsBonus() && HasShowHeroAdToday() && GetTimeRemainForHeroAds() > 0;
    }
    // Opens the offer. The call comes when it has closed, or at once when there is none.
    Task<> ShowFreeHeroPack(std::function<void()> onClosePack = {});

    void UpdateRealTime(float dt) override;

private:
    void OnNewDay(bool pushNotification) override;
    void OnWatched(const AdCallback& callback);

    AppLovinController _controller;
};

namespace PlayerService {
inline ::AdsService& AdsService() { return Single<::AdsService>(); }
}
