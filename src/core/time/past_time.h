#pragma once
#include "base/messenger.h"
#include "base/value.h"

// When something began that a save tells of. Clocks are wrong and set right again: a plain DateTime from a
// fast one would lie ahead, and keep its feature closed until then. This one is taken back to the clock. When
// the time server then finds that it was the clock that was slow, it returns, or the same time would pay
// twice.
//
//   class PlayerMineCollection : public BasePlayerComponent {
//       PastDay TimeRefresh;   // the day of the counts: see PlayerServiceOf::RenewDaily
//       PastTime RefillTime;   // start of the current interval
//
//   if (_playerData->RefillTime.Elapsed() >= interval) Refill();
//
// The rest happens by itself, saving included. What has to lie ahead, like the end of an offer, stays a
// DateTime.
class PastTime {
public:
    PastTime(DateTime time = {}) : _time(time) { TakeBack(); }
    PastTime(const PastTime& other) : _time(other._time), _takenBack(other._takenBack) {}
    PastTime& operator=(const PastTime& other);
    PastTime& operator=(DateTime time);

    operator DateTime() const { return _time; }
    TimeSpan Elapsed();

    // How many were taken back so far. When it has grown, files still hold what the wrong clock wrote.
    static int CountTakenBack();

private:
    void TakeBack();
    std::array<ISubscription, 2> ListenToClock();

    DateTime _time;
    TimeSpan _takenBack;
    std::array<ISubscription, 2> _clock = ListenToClock();
};

// A day that has begun, written as its midnight.
class PastDay {
public:
    PastDay(DateTime time = {}) : _time(time) {}

    operator DateTime() const { return DateTime(_time).Date(); }
    // True once on each new day: the last one that was taken lies before today.
    bool TakeNewDay();

private:
    PastTime _time;
};

inline Value ToValue(const PastTime& time) { return DateTime(time); }
inline Value ToValue(const PastDay& day) { return DateTime(day); }
template <class T>
    requires std::same_as<T, PastTime> || std::same_as<T, PastDay>
bool FromValue(const Value& value, T& result) {
    const DateTime* time = value.As<DateTime>();
    if (time) result = T(*time);
    return time;
}
