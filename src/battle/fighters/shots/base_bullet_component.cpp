#include "battle/fighters/shots/base_bullet_component.h"

#include "battle/fighters/mode/gameplay_helper.h"
#include "core/sound/vibration_helper.h"

bool BaseBulletComponent::Initialize(Handle<CharacterBridge> newTarget, const Object* nearestTarget,
                                     int numberTarget) {
    NumberTarget = numberTarget;
    target = newTarget;
    if (!target) return false;
    Launch(*target, nearestTarget);
    return true;
}

void BaseBulletComponent::Despawn() { PoolService::Despawn(GetObject()); }

void BaseBulletComponent::Land() {
    if (CharacterBridge::IsGone(target) || GameplayHelper::IsHypnosisEnemy(*target)) return Despawn();
    GetObject().SetWorldPosition(target->CharacterDamageBridge->HitPosition());
}

void BaseBulletComponent::ShowImpact(const CharacterBridge& hit) const {
    constexpr float seconds = 0.5f, rising = 1;
    constexpr int milliseconds = 5;
    if (impact == TypeImpact::none) return;
    bool isRising = impact == TypeImpact::arrow_up;
    GameplayHelper::SpawnVfx(ToText(impact),
                             isRising ? hit.Place() : hit.CharacterDamageBridge->HitPosition(),
                             *hit.GetObject().Parent(), isRising ? rising : seconds);
    VibrationHelper::Vibrate(milliseconds);
}

// ---- in an arc ----

void BulletCurveComponent::Launch(CharacterBridge& target, const Object* nearestTarget) {
    constexpr float flight = 0.5f, powerOverDistance = 37.5f;
    GetObject().SetRotation(0);
    Vector2 hit = target.CharacterDamageBridge->HitPosition();
    float distance = std::max(Distance(GetObject().WorldPosition(), hit), 0.01f);
    Vector2 aim = hit + target.Velocity() * timeMove;
    bool isTooClose = nearestTarget && target.characterType == CharacterType::Enemy &&
                      aim.x < nearestTarget->WorldPosition().x;
    if (isTooClose) aim = nearestTarget->WorldPosition();
    TweenJump(GetObject(), FromWorld(aim), std::min(maxJumpPower, powerOverDistance / distance), 1, flight)
        .SetEase(Ease::linear)
        .OnComplete([this] { Land(); });
}

void BulletCurveComponent::Update(float seconds) {
    GetObject().SetRotation(GetObject().Rotation() - rotateSpeed * seconds);
}

// ---- straight on ----

void BulletLinearComponent::Launch(CharacterBridge& target, const Object*) {
    constexpr float reach = 15;
    Vector2 start = GetObject().Position();
    Vector2 hit = target.CharacterDamageBridge->HitPosition();
    float seconds = Distance(start, FromWorld(hit)) / speed;
    Vector2 aim = FromWorld(hit + target.Velocity() * seconds);
    Vector2 direction = (aim - start).Normalized();
    GetObject().SetRotation(std::atan2(direction.y, direction.x) * 180 / std::numbers::pi_v<float>);
    bool isPiercing = NumberTarget != 1;
    if (isPiercing) {
        aim = start + direction * reach;
        seconds = reach / speed;
    }
    TweenMove(GetObject(), aim, seconds).SetEase(Ease::linear).OnComplete([this, isPiercing] {
        isPiercing ? Despawn() : Land();
    });
}
