#include "economy/vip_card/player_vip_card_collection.h"

TimeSpan PlayerVipCard::GetRemainTime() const {
    if (Duration <= 0) return {};
    DateTime end = DateTime(ActiveTime).AddSeconds(static_cast<double>(Duration));
    return std::max(end - TimeService::CurrentTime(), TimeSpan());
}

void PlayerVipCard::AddActive(int64_t seconds) {
    if (Duration == INFINITY_DURATION) return;
    DateTime today = TimeService::TodayMidnight();
    bool isRunning = DateTime(ActiveTime).AddSeconds(static_cast<double>(Duration)) > today;
    if (isRunning && seconds != INFINITY_DURATION) {
        Duration += seconds;
    } else {
        ActiveTime = today;
        Duration = seconds;
    }
}

void PlayerVipCardCollection::ResetDay() {
    DailyRewardClaim = 0;
    for (PlayerVipCard& card : _cards) card.DailyRewardClaim = 0;
}
