#pragma once
#include "engine/tween.h"

// Lets a thing pop up each time it is switched on.
class AppearMotion : public Component {
public:
    Vector2 from{0.6f, 0.6f};  // of its size
    float delay = 0;
    float duration = 0.28f;

    void Enabled() override { Play(); }
    // Again, because what it shows has changed.
    void Play() {
        _tween.Kill();
        GetObject().SetScale(from);
        _tween = TweenScale(GetObject(), {1, 1}, duration);
        _tween.SetEase(Ease::out_back).SetDelay(delay).SetClock(TimeKind::Real);
    }

    FIELDS(from, delay, duration)

private:
    Tween _tween;
};
