#pragma once
#include "engine/frame_loop.h"

// Players often tap the same place again and again, for example to claim rewards. A button that appears there
// must ignore these taps until the player has seen it.
class LateTaps {
public:
    explicit LateTaps(double seconds) : _seconds(seconds) {}

    void Begin() { _begin = Single<FrameLoop>().RealTime(); }  // the button appears
    bool AreExpected() const { return Single<FrameLoop>().RealTime() - _begin < _seconds; }

private:
    double _seconds;
    double _begin = -_seconds;
};

// Taps on rewards or on a result that has just closed. What costs gems, energy or tickets ignores them. Keys
// and eggs are there to be used up one after the other.
class TapsOnRewards : public LateTaps {
public:
    TapsOnRewards() : LateTaps(1) {}
};
