#include "growth/spells/spell_bullet_components.h"

namespace {

void Face(Object& bullet, Vector2 direction) {
    bullet.SetRotation(std::atan2(direction.y, direction.x) * 180 / std::numbers::pi_v<float>);
}

}

Tween SpellBulletLinearComponent::Launch(const CharacterBridge* target, Vector2 nearestTarget) {
    Object& bullet = GetObject();
    Vector2 start = bullet.WorldPosition();
    Vector2 aim = target ? target->CharacterDamageBridge->HitPosition() : nearestTarget;
    float seconds = Distance(start, aim) / speed;
    if (target) aim = aim + target->Velocity() * seconds;
    Face(bullet, aim - start);
    Tween flight = TweenMoveWorld(bullet, aim, seconds);
    return flight.SetEase(Ease::linear);
}

Tween SpellBulletCurveComponent::Launch(const CharacterBridge* target, Vector2 nearestTarget) {
    Object& bullet = GetObject();
    Vector2 start = bullet.WorldPosition();
    Vector2 end = target ? target->CharacterDamageBridge->HitPosition() : nearestTarget;
    Vector2 way = end - start;
    // Upwards, also if the shot flies to the left.
    Vector2 up = way.x < 0 ? Vector2{way.y, -way.x} : Vector2{-way.y, way.x};
    Vector2 control = start + way * 0.5f + up * (0.5f * heightFriction);
    float part = std::min(Distance(start, end), 1.0f);
    Tween flight = TweenValue(Life(), part, 0.0f, part / speed, [=, &bullet](float left) {
        Vector2 from = Lerp(control, start, left), to = Lerp(end, control, left);
        bullet.SetWorldPosition(Lerp(to, from, left));
        Face(bullet, to - from);
    });
    return flight.SetEase(Ease::linear);
}
