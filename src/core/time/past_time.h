#pragma once
#include "base/messenger.h"
#include "base/value.h"

// The start of something that time brings, like energy. The clock of the device can be wrong, and is set
// right later. The game cannot know whether the clock is slow now, or was fast when it saved. So a save has
// two kinds of times, and neither can cost the player anything:
//
// - What time takes away, like a card or an offer, starts at a DateTime, which never changes. If a fast clock
//   has ended it, it continues when the clock is right again: its data stay until something new starts. What
//   lasts for days starts on LatestDay::Today().
// - What time brings starts at a PastTime. A time in the future would close its feature until then, so it is
//   moved back to the clock. If the time server then finds that the clock was slow, it moves forward again:
//   otherwise the same time would pay twice.
//
//   class PlayerMineCollection : public BasePlayerComponent {
//       DateTime TimeRefresh;  // the day of the counts: see PlayerServiceOf::RenewDaily
//       PastTime RefillTime;   // start of the current interval
//
//   if (_playerData->RefillTime.Elapsed() >= interval) Refill();
//
// Corrected times are saved automatically.
class PastTime {
public:
    PastTime(DateTime time = {}) : _time(time) { TakeBack(); }
    PastTime(const PastTime& other) : _time(other._time), _takenBack(other._takenBack) {}
    PastTime& operator=(const PastTime& other);
    PastTime& operator=(DateTime time);

    operator DateTime() const { return _time; }
    TimeSpan Elapsed();

    // Counts how often a time was moved back. If the number has grown, the saved files still contain the
    // wrong times.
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
