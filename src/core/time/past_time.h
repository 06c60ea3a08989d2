#pragma once
#include "base/messenger.h"
#include "base/value.h"

// Clocks are wrong and set right again, and nobody can tell a slow one from one that was fast before. So a
// save keeps two kinds of times, and neither can cost the player anything:
//
// - What time takes away, like a card or an offer, began at a DateTime that stays as it was written. Its end
//   is only compared with the clock, both ways: what is needed to go on stays until something new begins.
//   What is to last for days begins on LatestDay::Today.
// - What time brings, like energy, began at a PastTime. A fast clock would put it ahead, and keep its feature
//   closed until then: it is taken back to the clock. When the time server then finds that it was the clock
//   that was slow, it returns, or the same time would pay twice.
//
//   class PlayerMineCollection : public BasePlayerComponent {
//       DateTime TimeRefresh;  // the day of the counts: see PlayerServiceOf::RenewDaily
//       PastTime RefillTime;   // start of the current interval
//
//   if (_playerData->RefillTime.Elapsed() >= interval) Refill();
//
// The rest happens by itself, saving included.
class PastTime {
public:
    PastTime(DateTime time = {}) : _time(time) { TakeBack(); }
    PastTime(const PastTime& other) : _time(other._time), _takenBack(other._takenBack) {}
    PastTime& operator=(const PastTime& other);
    PastTime& operator=(DateTime time);

    operator DateTime() const { return _time; }
    TimeSpan Elapsed();

    // How often a time was moved back so far. If the number has grown, saved files still have the wrong
    // times.
    static int CountTakenBack();

private:
    void TakeBack();
    std::array<ISubscription, 2> ListenToClock();

    DateTime _time;
    TimeSpan _takenBack;
    std::array<ISubscription, 2> _clock = ListenToClock();
};

inline Value ToValue(const PastTime& time) { return DateTime(time); }
inline bool FromValue(const Value& value, PastTime& result) {
    const DateTime* time = value.As<DateTime>();
    if (time) result = *time;
    return time;
}
