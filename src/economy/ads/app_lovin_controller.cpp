#include "economy/ads/app_lovin_controller.h"

#include "engine/preferences.h"
#include "player/tracking/apps_flyer_service.h"
#include "player/tracking/firebase_tracker.h"

void AppLovinController::Initialize(std::function<void()> onInitialized) {
    auto& videos = Single<RewardedAds>();
    videos.Initialize(
        {.adUnitId = Single<Preferences>().Get("rewarded_ad_unit"), .hasUserConsent = true},
        {.initialized =
             [onInitialized = std::move(onInitialized)] {
                 LogHelper::Log("MAX SDK Initialized");
                 Single<RewardedAds>().Load();
                 if (onInitialized) onInitialized();
             },
         .loaded =
             [this] {
                 LogHelper::Log("Rewarded ad loaded");
                 _rewardedRetryAttempt = 0;
             },
         .loadFailed = [this](RewardedAds::Error error) { OnLoadFailed(error); },
         .displayFailed =
             [this](RewardedAds::Error error) {
                 LogHelper::Log("Rewarded ad failed to display with error code: " + ToText(error));
                 Single<RewardedAds>().Load();
                 Answer(ShowAdResult::Failed);
             },
         .displayed = [] { LogHelper::Log("Rewarded ad displayed"); },
         .clicked = [] { LogHelper::Log("Rewarded ad clicked"); },
         .hidden =
             [this] {
                 LogHelper::Log("Rewarded ad dismissed");
                 Single<RewardedAds>().Load();
                 Answer(ShowAdResult::Failed);  // unless the reward came before
             },
         .receivedReward =
             [this] {
                 LogHelper::Log("Rewarded ad received reward");
                 Answer(ShowAdResult::Finished);
             },
         .revenuePaid =
             [this](const AdInfo& info) {
                 LogHelper::Log("Rewarded ad revenue paid");
                 FirebaseTracker::LogAdsImpression(info);
                 Single<AppsFlyerService>().LogEventAdComplete(_placementId, info);
             }});
}

void AppLovinController::OnLoadFailed(RewardedAds::Error error) {
    constexpr int longest = 6;
    LogHelper::Log("Rewarded ad failed to load with error code: " + ToText(error));
    ++_rewardedRetryAttempt;
    LoadAgain(1 << std::min(longest, _rewardedRetryAttempt)).Forget();
}

Task<> AppLovinController::LoadAgain(double delay) {
    co_await Seconds(delay, LifeHandle(this));
    Single<RewardedAds>().Load();
}

void AppLovinController::ShowRewardedAd(const std::string& placementId, Callback callback) {
    if (!IsHaveVideoRewarded()) return callback(ShowAdResult::Failed);
    _placementId = placementId;
    // Set before the video starts, because it can fail at once.
    _show = std::make_unique<Show>(std::move(callback));
    Single<RewardedAds>().Show(placementId);
}

// The game continues before the callback, since the callback may request the next video, or fail.
void AppLovinController::Answer(ShowAdResult result) {
    if (!_show) return;
    Callback callback = std::move(std::exchange(_show, nullptr)->callback);
    callback(result);
}
