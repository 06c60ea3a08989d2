#include "economy/vip_card/player_vip_card_collection.h"

DateTime PlayerVipCard::End() const {
    return Duration > 0 ? ActiveTime.AddSeconds(static_cast<double>(Duration)) : LastEnd;
}

TimeSpan PlayerVipCard::GetRemainTime() const {
    return std::max(End() - TimeService::CurrentTime(), TimeSpan());
}

void PlayerVipCard::RunOut() {
    LastEnd = End();
    ActiveTime = TimeService::CurrentTime();
    Duration = 0;
}

void PlayerVipCard::GoOn() {
    ActiveTime = TimeService::TodayMidnight();
    Duration = static_cast<int64_t>((LastEnd - ActiveTime).TotalSeconds());
}

void PlayerVipCard::AddActive(int64_t seconds) {
    if (Duration == INFINITY_DURATION) return;
    DateTime today = LatestDay::Today();
    // A fast clock may have ended the last card.
    if (Duration == 0) ActiveTime = std::min(ActiveTime, TimeService::CurrentTime());
    bool isRunning = ActiveTime.AddSeconds(static_cast<double>(Duration)) > today;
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
