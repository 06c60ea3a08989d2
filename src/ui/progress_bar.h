#pragma once
#include "engine/tween.h"
#include "ui/ui_rect.h"

// A bar that fills from the left. The rectangle of `fill` is that of the full bar.
class ProgressBar : public Arranger {
public:
    Part<UiRect> fill;

    float Value() const { return _value; }
    void SetValue(float value);  // 0 to 1; ends a running TweenTo
    Tween TweenTo(float value, float seconds);

    void Bind() override { Show(_value); }
    Vector2 ContentSize(Vector2) const override { return {}; }
    void Arrange(const Rect& box) const override;

    template <class F>
    void Fields(F& f) {
        f(fill, "fill");
        f(_value, "value");
    }

private:
    void Show(float value);

    float _value = 0;
    Tween _tween;
};
