#pragma once
#include "base/std.h"

// Makes the whole mix louder, and turns it down for as long as it would be cut off: twenty hits at once stay
// clear. It hears a moment ahead, so that it is down when a peak arrives.
class AudioLimiter {
public:
    // Left and right in turn.
    void Apply(std::span<float> samples);

private:
    static constexpr float GAIN = 2;  // 6 dB
    static constexpr float CEILING = 0.95f;
    static constexpr float RECOVERY = 1.0001f;  // from frame to frame: 42 dB a second
    static constexpr size_t AHEAD = 128;        // frames, 2.7 ms

    struct Frame {
        float left = 0, right = 0;
        float allowed = 1;
    };
    std::array<Frame, AHEAD> _waiting;  // a ring
    size_t _next = 0;
    float _allowed = 1;
    double _sum = AHEAD;  // of what is allowed to those that wait
};
