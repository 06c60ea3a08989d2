#pragma once
#include "engine/frame_loop.h"

// Players often tap the same place again and again, for example to hurry rewards along. When the place
// changes, the next taps are still meant for what was there. Call Begin() at such a change: when rewards or a
// result close, or when another button appears under the finger. Buttons that spend something or lead
// elsewhere then ignore taps until the player pauses: they ask IsTapLate() first. Keys and eggs are there to
// be used up quickly, so buttons that cost these do not ask.
class LateTaps {
public:
    void Begin() { _end = Now() + MOMENT; }
    // True if the player has not yet had time to see the change, or has tapped on since.
    bool IsTapLate() {
        if (Now() >= _end) return false;
        _end = std::max(_end, Now() + PAUSE);
        return true;
    }

private:
    static constexpr double MOMENT = 0.6, PAUSE = 0.4;  // seconds

    static double Now() { return Single<FrameLoop>().RealTime(); }

    double _end = 0;
};
