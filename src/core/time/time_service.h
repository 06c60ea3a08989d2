#pragma once
#include "base/date_time.h"
#include "base/game.h"
#include "base/task.h"

struct TimeConstant {
    static constexpr float TIME_STEP_IN_GAME = 0.25f;
    static constexpr float TIME_STEP_REAL_TIME = 1;
    static constexpr DateTime TimeBase{DateTime::UNIX_EPOCH_TICKS};
    static constexpr int SECONDS_OF_ONE_DAY = 86400;
    static constexpr double TIME_TO_SYNC = 3600;
};

// The clock of all timed features: UTC of the device, corrected by the time server. Days begin at 00:00,
// weeks on Monday. The clock can jump back when the server answers.
class TimeService {
public:
    static DateTime CurrentTime();
    static DateTime TodayMidnight() { return CurrentTime().Date(); }
    static DateTime NextDayMidNight() { return TodayMidnight().AddDays(1); }
    static TimeSpan GetTimeRemainEndOfDay() { return NextDayMidNight() - CurrentTime(); }
    static DateTime GetTimeEndOfWeek();  // next Monday, also if today is one
    static TimeSpan GetTimeRemainEndOfWeek() { return GetTimeEndOfWeek() - CurrentTime(); }
    static DateTime GetMidNightOfWeek() { return TodayMidnight().AddDays(7); }
    static DateTime GetMidNightOfTime(DateTime time) { return time.Date(); }
    static DateTime GetNextDayMidNightOfTime(DateTime time) { return time.Date().AddDays(1); }
    static DateTime GetNextWeekMidNightOfTime(DateTime time) { return time.Date().AddDays(7); }

    // Not for daily counters, which would stop after a fast clock: use PlayerServiceOf::RenewDaily().
    static bool IsOnNewDay(DateTime lastTimeSave) { return lastTimeSave.Date() < TodayMidnight(); }
    // With `isRealTime` true if a Monday has come since then, otherwise if seven days have passed.
    static bool IsOnNewWeek(DateTime lastTimeSave, bool isRealTime);

    // Asks the time server once. Does nothing without a network or while another request is running.
    static Task<> LoadSyncTimeServer();
    // Asks the time server if its last answer is an hour old.
    static void CheckUpdateSyncTimeServer();
};

// The latest day that the save knows. If the clock shows an earlier day, it is slow now or was fast before.
// What starts by a slow clock would be over as soon as the clock is right again.
struct LatestDay {
    DateTime day;

    static DateTime Today() { return std::max(Single<LatestDay>().day, TimeService::TodayMidnight()); }
};

// Lets developers move the clock forward. An offset below 0 has no effect.
class CheatTime {
public:
    static constexpr double LONGEST = 1e9;  // 30 years; far more would leave the calendar

    // Returns the seconds that were typed, or 1 if the text is no number.
    static double ReadSeconds(std::string_view typed);
    void Add(std::string_view inputTimeCheat);
    double Seconds() const { return _seconds; }

private:
    double _seconds = 0;
};

class TimeExtension {
public:
    static int64_t TimeInSeconds(DateTime time, int64_t delta = 0) { return time.UnixSeconds() + delta; }
    static int64_t TimeInMilliseconds(DateTime time, int64_t delta = 0) {
        return time.UnixMilliseconds() + delta;
    }

    // "1d 02:03:04" or "26:03:04", "02:03:04", "03:04"
    static std::string ToStringForDisplay(TimeSpan span, bool showDays, bool showHours);
    // "1d2h" or "26h3m", "2h3m", "3m4s"
    static std::string ToStringForDisplayText(TimeSpan span, bool showDays, bool showHours);
};
