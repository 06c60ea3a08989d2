#pragma once
#include "ui/ui_rect.h"

// Lets its children circle, evenly spread, like stars over a head that was hit: those behind are smaller.
class CircleMotion : public Component {
public:
    Vector2 size{100, 30};  // half of the way's width and height
    float period = 2;       // seconds of a round

    void Created() override;
    void Update(float seconds) override;

    FIELDS(size, period)

private:
    std::vector<std::pair<Object*, const UiRect*>> _things;
};
