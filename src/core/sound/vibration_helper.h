#pragma once
#include "base/game.h"

// Makes the device vibrate. Desktops cannot, so this class does nothing; a phone needs its own.
class Vibrator {
public:
    virtual ~Vibrator() = default;
    // `pattern` has the milliseconds of pause and vibration in turn. It repeats from the index `repeat`, or
    // runs once for -1.
    virtual void Vibrate(const std::vector<int64_t>& pattern, int repeat) {}
};

// Makes the device vibrate if the player allows it.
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
