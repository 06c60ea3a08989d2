#pragma once
#include "engine/tween.h"

// Makes its object pop up each time it becomes active.
class AppearMotion : public Component {
public:
    Vector2 from{0.6f, 0.6f};  // scale at the beginning
    float delay = 0;
    float duration = 0.28f;

    void Enabled() override { Play(); }
    // Pops up again, for example because the content has changed.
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
