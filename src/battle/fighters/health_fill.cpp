#include "battle/fighters/health_fill.h"

void HealthFill::Bind() {
    _track = Single<AssetStorage>().FindSprite("ui/health_track");
    _fill = Single<AssetStorage>().FindSprite(_fillPicture);
    _light = Single<AssetStorage>().FindSprite("ui/white");
}

void HealthFill::SetValue(float value) {
    _tween.Kill();
    _value = std::clamp(value, 0.0f, 1.0f);
    _before = 0;
}

void HealthFill::ShowChange(float value) {
    constexpr float filling = 0.5f, staying = 0.25f, leaving = 0.15f;
    value = std::clamp(value, 0.0f, 1.0f);
    if (value >= _value) {
        _tween.Kill();
        _before = 0;
        _tween = TweenValue(Life(), _value, value, filling, [this](float now) { _value = now; });
        return;
    }
    float before = std::max(_before, _value);
    SetValue(value);
    _before = before;
    _tween = TweenValue(Life(), before, value, leaving, [this](float now) { _before = now; });
    _tween.SetDelay(staying);
}

void HealthFill::Draw(DrawList& list) const {
    const Placement& world = GetObject().World();
    if (_track) list.AddSliced(*_track, _size, world, color);
    constexpr float border = 4, roundness = 3;
    constexpr Color cream{1, 0.96f, 0.84f, 1};
    Vector2 full = _size - Vector2{2 * border, 2 * border};
    if (_light && _before > _value) {
        float from = std::max(full.x * _value - full.y / 2, roundness);
        float to = std::min(full.x * _before, full.x - roundness);
        if (to > from)
            list.AddPart(_light->fill, {from - full.x / 2, -full.y / 2, to - from, full.y}, world,
                         cream * color);
    }
    if (!_fill || _value <= 0) return;
    // If the fill were narrower than its height, it would lose its round ends.
    Vector2 left{std::max(full.x * _value, full.y), full.y};
    list.AddSliced(*_fill, left, world * Placement{1, 0, 0, 1, (left.x - full.x) / 2, 0}, color);
}
