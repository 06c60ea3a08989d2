#pragma once
#include "ui/ui_rect.h"

// Keeps a thing from standing quite still: it breathes, bobs, drifts, sways or turns, each with its own
// phase.
class IdleMotion : public Component {
public:
    float period = 2.4f;   // seconds of one breath
    float phase = 0;       // 0 to 1, so that neighbours do not move together
    float breath = 0.02f;  // part of its size
    float bob = 0;         // units up and down
    float drift = 0;       // units to each side; with a bob it flies a lying eight
    float sway = 0;        // degrees to each side
    float turn = 0;        // degrees a second, without end

    void Bind() override;
    void Update(float seconds) override;

    FIELDS(period, phase, breath, bob, drift, sway, turn)

private:
    UiRect* _rect = nullptr;  // the layout moves it, too
    Vector2 _position;
    Vector2 _scale;
    float _rotation = 0;
};
