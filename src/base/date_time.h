#pragma once
#include "base/std.h"

// A length of time in ticks of 100 ns.
struct TimeSpan {
    int64_t ticks = 0;

    static constexpr int64_t TICKS_PER_SECOND = 10'000'000;
    static constexpr int64_t TICKS_PER_DAY = TICKS_PER_SECOND * 86400;

    static TimeSpan FromSeconds(double seconds) {
        return {static_cast<int64_t>(std::llround(seconds * TICKS_PER_SECOND))};
    }
    static constexpr TimeSpan FromDays(int64_t days) { return {days * TICKS_PER_DAY}; }

    double TotalSeconds() const { return static_cast<double>(ticks) / TICKS_PER_SECOND; }
    // The span split into days, hours, minutes and seconds. In a negative span no part is above 0.
    int64_t Days() const { return ticks / TICKS_PER_DAY; }
    int Hours() const { return static_cast<int>(ticks / (TICKS_PER_SECOND * 3600) % 24); }
    int Minutes() const { return static_cast<int>(ticks / (TICKS_PER_SECOND * 60) % 60); }
    int Seconds() const { return static_cast<int>(ticks / TICKS_PER_SECOND % 60); }

    auto operator<=>(const TimeSpan&) const = default;
    TimeSpan operator+(TimeSpan other) const { return {ticks + other.ticks}; }
    TimeSpan operator-(TimeSpan other) const { return {ticks - other.ticks}; }
    TimeSpan operator*(int64_t times) const { return {ticks * times}; }
};

// A moment in UTC: ticks of 100 ns since 1 January of the year 1. 0 ticks mean "never".
struct DateTime {
    int64_t ticks = 0;

    static constexpr int64_t UNIX_EPOCH_TICKS = 621'355'968'000'000'000;

    static DateTime FromDate(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

    DateTime Date() const { return {ticks - ticks % TimeSpan::TICKS_PER_DAY}; }
    int DayOfWeek() const {  // Sunday 0 to Saturday 6
        return static_cast<int>((ticks / TimeSpan::TICKS_PER_DAY + 1) % 7);
    }
    DateTime AddDays(int64_t days) const { return *this + TimeSpan::FromDays(days); }
    DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }
    int64_t UnixMilliseconds() const { return (ticks - UNIX_EPOCH_TICKS) / 10'000; }
    int64_t UnixSeconds() const { return (ticks - UNIX_EPOCH_TICKS) / TimeSpan::TICKS_PER_SECOND; }

    // "2026-12-22 23:46:10"
    std::string ToText() const;

    auto operator<=>(const DateTime&) const = default;
    DateTime operator+(TimeSpan span) const { return {ticks + span.ticks}; }
    DateTime operator-(TimeSpan span) const { return {ticks - span.ticks}; }
    TimeSpan operator-(DateTime other) const { return {ticks - other.ticks}; }
};

// The clocks of this machine. Tests stop them with Hold() and then move both on with Advance().
class DeviceClock {
public:
    DateTime UtcNow() const;
    double Seconds() const;  // since an unknown start; never set back

    void Hold(DateTime now);
    void Advance(double seconds);

private:
    std::optional<DateTime> _held;
    double _seconds = 0;
};
