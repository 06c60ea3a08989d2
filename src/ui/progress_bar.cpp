#include "ui/progress_bar.h"

void ProgressBar::Arrange(const Rect& box) const {
    Vector2 full = fill->WantedSize({box.width, box.height});
    // If the fill were narrower than its height, it would lose its round ends.
    Vector2 size{std::max(full.x * _value, std::min(full.x, full.y)), full.y};
    ForEachChild([&](UiRect& child) {
        if (&child == fill.Get()) {
            child.PlaceAt(box.Center() - full * 0.5f, size);
        } else {
            child.Place(box);
        }
    });
}

void ProgressBar::Show(float value) {
    _value = std::clamp(value, 0.0f, 1.0f);
    fill->GetObject().SetActive(_value > 0);
}

void ProgressBar::SetValue(float value) {
    _tween.Kill();
    Show(value);
}

Tween ProgressBar::TweenTo(float value, float seconds) {
    _tween.Kill();
    _tween = TweenValue(Life(), _value, value, seconds, [this](float now) { Show(now); });
    return _tween;
}
