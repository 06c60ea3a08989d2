#pragma once
#include "core/time/time_update_service.h"
#include "economy/ads/app_lovin_controller.h"
#include "economy/ads/player_ads_collection.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"
#include "words/ad_types.h"

// A video was watched to its end.
struct WatchAdMessage {};
// The player does not have to watch videos any more, for some time or forever.
struct ActiveRemoveAdMessage {};
// The day's time for winning a hero with videos has begun.
struct HeroAdsStartCoolDownMessage {};
// That time has run out, or continues, because only a fast clock had ended it.
struct HeroAdsTimeoutMessage {};

// Shows rewarded videos. The caller grants the reward when the callback gets `true`, and counts its own daily
// limit. For players without ads, every request succeeds at once.
//
// Each day it offers a hero for two hours. The player wins the hero with three videos, on any days.
class AdsService : public PlayerServiceOf<AdsCollection>, public IUpdateRealTime {
public:
    static constexpr int FIRST_ADS_COUNT = 3;
    static constexpr double SHOW_HERO_ADS_TIME = 7200;

    using AdCallback = std::function<void(bool isWatched)>;

    // Called long before the save is loaded. `callback` is called when videos can be requested.
    void InitializeMaxSdk(std::function<void()> callback) { _controller.Initialize(std::move(callback)); }
    Task<> Initialize();

    void ShowAd(AdCallback callback, AdPlacementType adPlacementType, const std::string& placementParam = "");

    bool CanActiveRemoveAd() const { return _playerData && GetRemoveAdRemainTime() != 0; }
    int64_t GetRemoveAdRemainTime() const { return _playerData->GetRemainTime(); }
    void OnAddNewRemoveAd(int dayAdd);
    int GetAdCount() const { return _playerData->AdCount; }

    // ---- the hero for videos ----
    // The heroes set these functions: the id of the offered hero, or -1, and whether the player owns a hero.
    std::function<int()> GetIdHeroWatchAds = [] { return -1; };
    std::function<bool(int heroId)> IsOwnedHero = [](int) { return false; };

    int FirstAdBonusCount() const { return _playerData->FirstAdBonusCount; }
    bool HasShowHeroAdToday() const { return _playerData->HasShowHeroAdToday; }
    bool IsHeroAdsTimeout() const { return _playerData->IsHeroAdsTimeout; }
    bool CanClaimFirstAdBonus(int heroId) const {
        return !IsOwnedHero(heroId) && FirstAdBonusCount() >= FIRST_ADS_COUNT;
    }
    bool CanShowHeroAdsBonus() const;
    // Like ShowAd(), but the video also counts for the hero.
    void WatchFirstAdBonus(AdCallback callback, AdPlacementType adPlacementType,
                           const std::string& placementParam = "");
    // Call this when the offer is shown. The first call of a day starts its two hours. Does nothing if the
    // offer has expired unseen, two hours after the day's first start of the game.
    void StartHeroAdsCountDown();
    double GetTimeRemainForHeroAds() const {
        TimeSpan passed = TimeService::CurrentTime() - _playerData->CurrentHeroAdTime;
        return SHOW_HERO_ADS_TIME - std::max(passed.TotalSeconds(), 0.0);
    }
    // True if the hero was offered today and can still be won.
    bool IsShowTimeRemainHeroAds() {
        return CanShowHeroAdsBonus() && HasShowHeroAdToday() && GetTimeRemainForHeroAds() > 0;
    }
    // Opens the offer. Calls `onClosePack` when it has closed, or at once if there is no offer.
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
