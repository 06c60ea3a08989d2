#include "battle/fighters/shots/base_bullet_component.h"

#include "core/assets/pool_service.h"

bool BaseBulletComponent::Initialize(Handle<CharacterBridge> newTarget, const Object* nearestTarget,
                                     int numberTarget) {
    NumberTarget = numberTarget;
    target = newTarget;
    if (!target) return false;
    Launch(*target, nearestTarget);
    return true;
}

void BaseBulletComponent::Despawn() { PoolService::Despawn(GetObject()); }

void BulletCurveComponent::Launch(CharacterBridge& target, const Object* nearestTarget) {
    constexpr float flight = 0.5f, powerOverDistance = 37.5f;
    GetObject().SetRotation(0);
    Vector2 hit = target.CharacterDamageBridge->HitPosition();
    float distance = std::max(Distance(GetObject().WorldPosition(), hit), 0.01f);
    Vector2 aim = hit + target.Velocity() * timeMove;
    bool isTooClose = nearestTarget && target.characterType == CharacterType::Enemy &&
                      aim.x < nearestTarget->WorldPosition().x;
    if (isTooClose) aim = nearestTarget->WorldPosition();
    const Object& around = *GetObject().Parent();
    TweenJump(GetObject(), around.World().Inverse().Apply(aim),
              std::min(maxJumpPower, powerOverDistance / distance), 1, flight)
        .SetEase(Ease::linear)
        .OnComplete([this] { Land(); });
}

// It rests on its target until it touches it, or until its time is over.
void BulletCurveComponent::Land() {
    if (CharacterBridge::IsGone(target)) return Despawn();
    GetObject().SetWorldPosition(target->CharacterDamageBridge->HitPosition());
}

void BulletCurveComponent::Update(float seconds) {
    GetObject().SetRotation(GetObject().Rotation() - rotateSpeed * seconds);
}
