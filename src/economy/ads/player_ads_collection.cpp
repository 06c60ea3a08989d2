#include "economy/ads/player_ads_collection.h"

void PlayerAdsCollection::AddRemoveAdActive(int dayAdd) {
    constexpr int64_t day = 86400;
    if (RemoveAdDuration == INFINITY_DURATION) return;
    bool isRunning = dayAdd != INFINITY_DURATION && GetRemainTime() > 0;
    if (!isRunning) {
        RemoveAdActiveTime = TimeService::CurrentTime();
        RemoveAdDuration = 0;
    }
    RemoveAdDuration = dayAdd == INFINITY_DURATION ? INFINITY_DURATION : RemoveAdDuration + dayAdd * day;
}

int64_t PlayerAdsCollection::GetRemainTime() const {
    if (RemoveAdDuration == INFINITY_DURATION) return INFINITY_DURATION;
    TimeSpan passed = TimeService::CurrentTime() - RemoveAdActiveTime;
    return std::max<int64_t>(RemoveAdDuration - static_cast<int64_t>(std::ceil(passed.TotalSeconds())), 0);
}
