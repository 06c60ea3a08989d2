#pragma once
#include "base/game.h"

// What makes a device shake. A desktop has nothing of the kind; a phone provides its own.
class Vibrator {
public:
    virtual ~Vibrator() = default;
    // Milliseconds of rest and of shaking in turn; from `repeat` on again and again, or once for -1.
    virtual void Vibrate(const std::vector<int64_t>& pattern, int repeat) {}
};

// Shakes the device while the player allows it.
class VibrationHelper {
public:
    static void Vibrate(int64_t milliseconds) { Vibrate({0, milliseconds}, -1); }
    static void Vibrate(const std::vector<int64_t>& pattern, int repeat) {
        if (Single<VibrationHelper>()._isEnabled) Single<Vibrator>().Vibrate(pattern, repeat);
    }
    static void IsEnableVibrate(bool isEnabled) { Single<VibrationHelper>()._isEnabled = isEnabled; }

private:
    bool _isEnabled = false;
};
