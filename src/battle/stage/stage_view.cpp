#include "battle/stage/stage_view.h"

namespace {

// The height of the ground in a fight, for which the places of all layers are made.
constexpr float GROUND_IN_FIGHT = 658 + 652;
constexpr float SHAKEN = 16;  // how far the camera can shake

Placement At(const Object& object, float x, float y) { return object.World() * Placement{1, 0, 0, 1, x, y}; }

}

void StageView::Bind() {
    _sky = Single<AssetStorage>().FindSprite(_atlas + "/sky");
    _glow = Single<AssetStorage>().FindSprite(_atlas + "/glow");
}

void StageView::Draw(DrawList& list) const {
    constexpr float behindHills = 60, glowSize = 1060;
    Rect view = Single<Screen>().Bounds();
    float low = GroundHeight() - behindHills;
    if (_sky) {
        Rect sky{-view.width / 2 - SHAKEN, -(view.height - low) / 2, view.width + 2 * SHAKEN,
                 view.height - low + SHAKEN};
        list.AddPart(_sky->fill, sky, At(GetObject(), 0, (view.height + low) / 2), color);
    }
    if (_glow) {
        Rect glow{-glowSize / 2, -glowSize / 2, glowSize, glowSize};
        list.AddPart(_glow->fill, glow, At(GetObject(), 280, view.height - 250), color);
    }
}

void StageLayer::Bind() {
    _sprite = Single<AssetStorage>().FindSprite(_picture);
    _stage = GetObject().FindInParents<StageView>();
}

void StageLayer::Draw(DrawList& list) const {
    if (!_sprite || !_stage) return;
    Vector2 shown = _sprite->size * size;
    float lift = GROUND_IN_FIGHT + (_stage->GroundHeight() - GROUND_IN_FIGHT) * rise;
    float reach = (Single<Screen>().Bounds().width + shown.x) / 2 + SHAKEN;
    for (Vector2 place : places) {
        float y = lift + place.y;
        if (isGround) {
            // The place is that of its upper edge. The lower edge is hidden behind the panel, and while the
            // player packs, most of the near grass too.
            shown.y = y - _stage->PanelHeight() + Lerp(140.0f, 100.0f, _stage->fight);
            y -= shown.y;
        }
        float x = place.x - _stage->walked * speed + _blown;
        for (x -= std::floor((x + reach) / tile) * tile; x < reach; x += tile) {
            Placement at = At(GetObject(), x, y + shown.y / 2);
            if (isGround) {
                list.AddSliced(*_sprite, shown, at, color);
            } else {
                list.AddPart(_sprite->fill, at * Placement{size, 0, 0, size, 0, 0}, color);
            }
        }
    }
}
