#include "core/time/time_service.h"

#include <charconv>

#include "core/text/utility_game.h"
#include "core/time/time_sync_service.h"

DateTime TimeService::CurrentTime() {
    double delta = static_cast<double>(Single<TimeSyncService>().ServerTimeDeltaInSeconds);
    return Single<DeviceClock>().UtcNow().AddSeconds(delta + std::max(Single<CheatTime>().Seconds(), 0.0));
}

DateTime TimeService::GetTimeEndOfWeek() {
    DateTime today = TodayMidnight();
    return today.AddDays(today.DayOfWeek() == 0 ? 1 : 8 - today.DayOfWeek());
}

bool TimeService::IsOnNewWeek(DateTime lastTimeSave, bool isRealTime) {
    if (isRealTime) return lastTimeSave < GetTimeEndOfWeek().AddDays(-7);
    return TodayMidnight() - lastTimeSave.Date() >= TimeSpan::FromDays(7);
}

Task<> TimeService::LoadSyncTimeServer() {
    TimeSyncService& service = Single<TimeSyncService>();
    if (!UtilityGame::CheckInternetConnection() || !service.CanUpdateTime) co_return;
    co_await service.UpdateDeltaTimeFromServer();
}

void TimeService::CheckUpdateSyncTimeServer() {
    TimeSpan age = CurrentTime() - Single<TimeSyncService>().LastTimeUpdateTime;
    // The age is negative if the device's clock was set back since then.
    if (std::abs(age.TotalSeconds()) >= TimeConstant::TIME_TO_SYNC) LoadSyncTimeServer().Forget();
}

double CheatTime::ReadSeconds(std::string_view typed) {
    double seconds = 0;
    const char* end = typed.data() + typed.size();
    auto [last, error] = std::from_chars(typed.data(), end, seconds);
    bool isNumber = error == std::errc() && last == end && !std::isnan(seconds);
    return isNumber ? std::clamp(seconds, -LONGEST, LONGEST) : 1;
}

void CheatTime::Add(std::string_view inputTimeCheat) {
    _seconds = std::clamp(_seconds + ReadSeconds(inputTimeCheat), -LONGEST, LONGEST);
}

std::string TimeExtension::ToStringForDisplay(TimeSpan span, bool showDays, bool showHours) {
    int hours = std::abs(span.Hours());
    std::string minutes = fmt::format("{:02}:{:02}", std::abs(span.Minutes()), std::abs(span.Seconds()));
    if (span.Days() <= 0) {
        return span.Hours() > 0 || showHours ? fmt::format("{:02}:{}", hours, minutes) : minutes;
    }
    if (showDays) return fmt::format("{}d {:02}:{}", span.Days(), hours, minutes);
    return fmt::format("{}:{}", span.Days() * 24 + hours, minutes);
}

std::string TimeExtension::ToStringForDisplayText(TimeSpan span, bool showDays, bool showHours) {
    if (span.Days() > 0 && showDays) return fmt::format("{}d{}h", span.Days(), span.Hours());
    int64_t hours = std::max<int64_t>(span.Days(), 0) * 24 + span.Hours();
    if (hours > 0 || showHours) return fmt::format("{}h{}m", hours, span.Minutes());
    return fmt::format("{}m{}s", span.Minutes(), span.Seconds());
}
