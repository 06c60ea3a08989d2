#pragma once
#include "platform/rewarded_ads.h"

// Videos that the test watches to the end, or not, without a window. The next one is ready a second later.
struct WatchedVideos {
    explicit WatchedVideos(bool areWatched = true) : isWatched(areWatched) {
        Single<RewardedAds>().watch = [this](double) -> Task<RewardedAds::Answer> {
            ++count;
            co_return isWatched ? RewardedAds::Answer::Watched : RewardedAds::Answer::Closed;
        };
    }
    bool isWatched;
    int count = 0;
};
