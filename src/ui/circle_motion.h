#pragma once
#include "ui/ui_rect.h"

// Moves its children in an ellipse, like stars over a stunned head. Children at the back are smaller.
class CircleMotion : public Component {
public:
    Vector2 size{100, 30};  // half width and half height of the ellipse
    float period = 2;       // seconds for one turn

    void Created() override;
    void Update(float seconds) override;

    FIELDS(size, period)

private:
    std::vector<std::pair<Object*, const UiRect*>> _things;
};
