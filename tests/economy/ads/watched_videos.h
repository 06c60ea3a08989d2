#pragma once
#include "platform/rewarded_ads.h"

// Answers rewarded videos without a window: as watched to the end, or as closed. The next video is ready a
// second later.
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
