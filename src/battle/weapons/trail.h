#pragma once
#include "engine/draw.h"

// The streak of light behind a flying object.
class Trail : public Drawable {
public:
    void Bind() override;
    void Enabled() override { _past.clear(); }
    void Animate(float seconds) override;
    void Draw(DrawList& list) const override;

    FIELDS(color, width, seconds)

    float width = 30;
    float seconds = 0.14f;  // how long a part of it stays visible

private:
    struct Place {
        Vector2 position;
        float age;
    };
    std::vector<Place> _past;  // the newest last
    const Sprite* _light = nullptr;
};
