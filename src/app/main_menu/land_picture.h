#pragma once
#include "core/assets/load_sprite_service.h"
#include "engine/draw.h"

// A picture on the home screen that changes with the land. The layout contains the one for the first land.
class LandPicture : public Component {
public:
    std::string name;

    // `land` is the folder of its pictures.
    void Show(const std::string& land) {
        if (!_first) _first = _view->sprite;
        _view->sprite = land == FIRST ? _first : LoadSpriteService::LoadSprite(name, land);
    }

    void Bind() override { _view = GetObject().Find<SpriteView>(); }
    FIELDS(name)

private:
    static constexpr std::string_view FIRST = "stage_1";

    SpriteView* _view = nullptr;
    const Sprite* _first = nullptr;
};
