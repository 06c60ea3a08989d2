#include "ui/idle_motion.h"

void IdleMotion::Bind() {
    _rect = GetObject().Find<UiRect>();
    _position = GetObject().Position();
    _scale = GetObject().Scale();
    _rotation = GetObject().Rotation();
}

void IdleMotion::Update(float seconds) {
    _time += seconds;
    constexpr float fullTurn = 2 * 3.14159265f;
    float wave = std::sin((_time / period + phase) * fullTurn);
    float slowWave = std::sin((_time / period / 2 + phase) * fullTurn);
    Object& object = GetObject();
    object.SetScale(_scale * Vector2{1 - breath * wave / 2, 1 + breath * wave});
    object.SetPosition((_rect ? _rect->RestingPlace() : _position) + Vector2{0, bob * wave});
    object.SetRotation(_rotation + sway * slowWave + turn * _time);
}
