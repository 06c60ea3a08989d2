#pragma once
#include "base/std.h"

// Doubles the volume of the whole mix, and lowers it wherever the mix would be cut off, so that twenty hits
// at once stay clear. Delays the sound by 2.7 ms, so that the volume is down before a peak arrives.
class AudioLimiter {
public:
    // `samples` holds left and right in turn.
    void Apply(std::span<float> samples);

private:
    static constexpr float GAIN = 2;  // 6 dB
    static constexpr float CEILING = 0.95f;
    static constexpr float RECOVERY = 1.0001f;  // per frame: 42 dB a second
    static constexpr size_t AHEAD = 128;        // frames, 2.7 ms

    struct Frame {
        float left = 0, right = 0;
        float allowed = 1;
    };
    std::array<Frame, AHEAD> _waiting;  // the delayed sound, as a ring buffer
    size_t _next = 0;
    float _allowed = 1;
    double _sum = AHEAD;  // of `allowed` over all waiting frames
};
