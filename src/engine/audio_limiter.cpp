#include "engine/audio_limiter.h"

void AudioLimiter::Apply(std::span<float> samples) {
    for (size_t at = 0; at + 1 < samples.size(); at += 2) {
        float left = samples[at] * GAIN, right = samples[at + 1] * GAIN;
        float peak = std::max(std::abs(left), std::abs(right));
        _allowed = std::min(_allowed * RECOVERY, 1.0f);
        if (peak * _allowed > CEILING) _allowed = CEILING / peak;

        Frame& frame = _waiting[_next];
        _next = (_next + 1) % AHEAD;
        // The gain is the mean of what all waiting frames allow. It falls smoothly and is low enough in time
        // for the loudest of them.
        _sum += _allowed - frame.allowed;
        auto gain = static_cast<float>(_sum / AHEAD);
        samples[at] = frame.left * gain;
        samples[at + 1] = frame.right * gain;
        frame = {left, right, _allowed};
    }
}
