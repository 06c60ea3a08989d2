#include "ui/idle_motion.h"

#include "engine/frame_loop.h"

void IdleMotion::Bind() {
    _rect = GetObject().Find<UiRect>();
    _position = GetObject().Position();
    _scale = GetObject().Scale();
    _rotation = GetObject().Rotation();
}

// Sets only what it really moves, so that other code can move the rest.
void IdleMotion::Update(float) {
    // Real time, because windows also move over a paused battle. The same time for all objects, so that a
    // picture can replace its copy without a jump.
    double time = Single<FrameLoop>().RealTime();
    constexpr double fullTurn = 2 * std::numbers::pi;
    auto wave = static_cast<float>(std::sin((time / period + phase) * fullTurn));
    auto slowWave = static_cast<float>(std::sin((time / period / 2 + phase) * fullTurn));
    auto turned = static_cast<float>(std::fmod(time * turn, 360));
    Object& object = GetObject();
    if (breath != 0) object.SetScale(_scale * Vector2{1 - breath * wave / 2, 1 + breath * wave});
    if (bob != 0 || drift != 0) {
        Vector2 place = _rect ? _rect->RestingPlace() : _position;
        object.SetPosition(place + Vector2{drift * slowWave, bob * wave});
    }
    if (sway != 0 || turn != 0) object.SetRotation(_rotation + sway * slowWave + turned);
}
