#include "battle/weapons/trail.h"

void Trail::Bind() { _light = Single<AssetStorage>().FindSprite("actors/trail"); }

void Trail::Animate(float passed) {
    for (Place& place : _past) place.age += passed;
    std::erase_if(_past, [this](const Place& place) { return place.age > seconds; });
    if (passed > 0) _past.push_back({GetObject().WorldPosition(), 0});
}

void Trail::Draw(DrawList& list) const {
    if (!_light || _past.empty()) return;
    const float thickness = width * std::abs(GetObject().World().yy);
    // The picture fades from right to left. Each piece of the trail shows its part of it.
    const auto at = [&](float age) {
        return _light->fill.right - (_light->fill.right - _light->fill.left) * std::min(age / seconds, 1.0f);
    };
    Place end{GetObject().WorldPosition(), 0};
    for (size_t index = _past.size(); index-- > 0; end = _past[index]) {
        const Place& begin = _past[index];
        Vector2 way = end.position - begin.position;
        float length = std::hypot(way.x, way.y);
        if (length <= 0) continue;
        Vector2 side{-way.y / length * thickness, way.x / length * thickness};
        PagePart piece = _light->fill;
        piece.left = at(begin.age), piece.right = at(end.age);
        list.AddPart(piece, {0, -0.5f, 1, 1},
                     {way.x, way.y, side.x, side.y, begin.position.x, begin.position.y}, color);
    }
}
