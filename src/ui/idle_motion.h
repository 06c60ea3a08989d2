#pragma once
#include "ui/ui_rect.h"

// Keeps a resting object in motion: it can breathe, bob, drift, sway or turn.
class IdleMotion : public Component {
public:
    float period = 2.4f;   // seconds for one breath
    float phase = 0;       // 0 to 1, so that neighbours do not move together
    float breath = 0.02f;  // share of its size
    float bob = 0;         // units up and down
    float drift = 0;       // units to each side; together with `bob` a lying figure of eight
    float sway = 0;        // degrees to each side
    float turn = 0;        // degrees a second, endless

    void Bind() override;
    void Update(float seconds) override;

    FIELDS(period, phase, breath, bob, drift, sway, turn)

private:
    UiRect* _rect = nullptr;  // the layout sets the position, too
    Vector2 _position;
    Vector2 _scale;
    float _rotation = 0;
};
