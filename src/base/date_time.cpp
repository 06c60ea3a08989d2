#include "base/date_time.h"

#include <chrono>

DateTime DateTime::FromDate(int year, int month, int day, int hour, int minute, int second) {
    using namespace std::chrono;
    sys_days date = std::chrono::year(year) / month / day;
    int64_t seconds = date.time_since_epoch().count() * int64_t{86400} + hour * 3600 + minute * 60 + second;
    return {UNIX_EPOCH_TICKS + seconds * TimeSpan::TICKS_PER_SECOND};
}

std::string DateTime::ToText() const {
    using namespace std::chrono;
    int64_t dayNumber = ticks / TimeSpan::TICKS_PER_DAY - UNIX_EPOCH_TICKS / TimeSpan::TICKS_PER_DAY;
    year_month_day date{sys_days{days{dayNumber}}};
    TimeSpan time = *this - Date();
    return fmt::format("{:04}-{:02}-{:02} {:02}:{:02}:{:02}", static_cast<int>(date.year()),
                       static_cast<unsigned>(date.month()), static_cast<unsigned>(date.day()), time.Hours(),
                       time.Minutes(), time.Seconds());
}

DateTime DeviceClock::UtcNow() const {
    if (_held) return *_held;
    auto now = std::chrono::system_clock::now().time_since_epoch();
    return {DateTime::UNIX_EPOCH_TICKS +
            std::chrono::duration_cast<std::chrono::nanoseconds>(now).count() / 100};
}

double DeviceClock::Seconds() const {
    if (_held) return _seconds;
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

void DeviceClock::Hold(DateTime now) { _held = now; }

void DeviceClock::Advance(double seconds) {
    _seconds += seconds;
    if (_held) _held = _held->AddSeconds(seconds);
}
