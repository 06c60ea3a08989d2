#include "battle/fighters/health_fill.h"

void HealthFill::Bind() {
    _track = Single<AssetStorage>().FindSprite("ui/health_track");
    _fill = Single<AssetStorage>().FindSprite(_fillPicture);
}

void HealthFill::SetValue(float value) {
    _tween.Kill();
    _value = std::clamp(value, 0.0f, 1.0f);
}

Tween HealthFill::TweenTo(float value, float seconds) {
    _tween.Kill();
    _tween = TweenValue(Life(), _value, std::clamp(value, 0.0f, 1.0f), seconds,
                        [this](float now) { _value = now; });
    return _tween;
}

void HealthFill::Draw(DrawList& list) const {
    const Placement& world = GetObject().World();
    if (_track) list.AddSliced(*_track, _size, world, color);
    if (!_fill || _value <= 0) return;
    constexpr float border = 4;
    Vector2 full = _size - Vector2{2 * border, 2 * border};
    // Narrower than its height the fill would lose its round ends.
    Vector2 left{std::max(full.x * _value, full.y), full.y};
    list.AddSliced(*_fill, left, world * Placement{1, 0, 0, 1, (left.x - full.x) / 2, 0}, color);
}
