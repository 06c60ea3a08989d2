#pragma once
#include "base/task.h"
#include "core/time/game_speed.h"
#include "platform/rewarded_ads.h"

enum class ShowAdResult { Failed, Skipped, Finished };

// Keeps a video ready and shows one at a time. The game is paused meanwhile. Every request gets exactly one
// answer.
class AppLovinController : public Mortal {
public:
    using Callback = std::function<void(ShowAdResult result)>;

    void Initialize(std::function<void()> onInitialized);
    bool IsHaveVideoRewarded() const { return !_show && Single<RewardedAds>().IsReady(); }
    void ShowRewardedAd(const std::string& placementId, Callback callback);

private:
    struct Show {
        Callback callback;
        GameSpeed::Hold hold;
    };
    void OnLoadFailed(RewardedAds::Error error);
    Task<> LoadAgain(double delay);
    void Answer(ShowAdResult result);

    std::unique_ptr<Show> _show;  // the running video
    std::string _placementId;     // of the last video
    int _rewardedRetryAttempt = 0;
};
