#pragma once
#include "engine/frame_loop.h"

// Players who claim several quests tap the same place again and again. After the last claim, another button
// is there, which must ignore these taps.
class ClaimRush {
public:
    // Call it when the points of a claim arrive.
    void Begin() { _begin = Single<FrameLoop>().RealTime(); }
    bool IsOn() const {
        constexpr double seconds = 1;
        return Single<FrameLoop>().RealTime() - _begin < seconds;
    }

private:
    double _begin = -1;
};
