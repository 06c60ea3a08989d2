#include "battle/fighters/actor/character_bridge.h"

#include "core/assets/pool_service.h"

void CharacterBridge::Bind() {
    CharacterStatsBridge = GetObject().FindInChildren<::CharacterStatsBridge>();
    CharacterBuffSpecialStatsBridge = GetObject().FindInChildren<::CharacterBuffSpecialStatsBridge>();
    CharacterEffectBridge = GetObject().FindInChildren<::CharacterEffectBridge>();
    CharacterSkeletonBridge = GetObject().FindInChildren<::CharacterSkeletonBridge>();
    CharacterDamageBridge = GetObject().FindInChildren<::CharacterDamageBridge>();
    CharacterStateController = GetObject().FindInChildren<::CharacterStateController>();
    CharacterBehaviour = GetObject().FindInChildren<::CharacterBehaviour>();
    _body = GetObject().Find<Body>();
    for (Bridge* part : std::initializer_list<Bridge*>{
             CharacterBuffSpecialStatsBridge, CharacterEffectBridge, CharacterStatsBridge,
             CharacterSkeletonBridge, CharacterDamageBridge, CharacterStateController, CharacterBehaviour}) {
        if (part) part->CharacterBridge = this;  // shots may touch it before Initialize()
    }
}

// The order matters: parts that read the stats are initialized after them.
void CharacterBridge::Initialize(int id, DeadCallback onCharacterDead, const Stats& stats,
                                 ReviveCallback onCharacterRevive) {
    Id = id;
    _isDead = false;
    _onCharacterDead = std::move(onCharacterDead);
    _onCharacterRevive = std::move(onCharacterRevive);
    isKnockable = true;
    Target = nullptr;
    _knockBack.Kill();
    CharacterBuffSpecialStatsBridge->Initialize(*this);
    CharacterStatsBridge->Initialize(*this);
    CharacterStatsBridge->InitStats(stats);
    CharacterSkeletonBridge->Initialize(*this);
    CharacterStateController->Initialize(*this);
    CharacterBehaviour->Initialize(*this);
    CharacterDamageBridge->Initialize(*this);
    CharacterEffectBridge->Initialize(*this);
}

void CharacterBridge::SetTarget(Handle<CharacterBridge> target) {
    Target = target;
    OnSetTarget(target.Get());
}

// The fighter stops walking. Afterwards it walks to its target from the new position.
void CharacterBridge::KnockBack(float distance, float seconds) {
    if (!isKnockable) return;
    _knockBack.Kill();
    Vector2 movement = std::exchange(Actions().movement, {});
    _knockBack = TweenMoveX(GetObject(), GetObject().Position().x + distance, seconds);
    _knockBack.SetEase(Ease::out_cubic).OnComplete([this, movement] {
        Target ? OnSetTarget(Target.Get()) : SetDirection(movement.x, movement.y);
    });
}

void CharacterBridge::StopAction() {
    Actions().freeze = true;
    CharacterEffectBridge->StopEffectWeapon();
}

void CharacterBridge::ResumeAction() {
    Actions().freeze = false;
    CharacterEffectBridge->ResumeEffectWeapon();
}

void CharacterBridge::OnCharacterDead(bool isDespawn) {
    if (std::exchange(_isDead, true)) return;
    if (_onCharacterDead) _onCharacterDead(GetObject().InstanceId(), isDespawn);
}

bool CharacterBridge::IsGone(const Handle<CharacterBridge>& character) {
    return !character || character->_isDead || character->CharacterStatsBridge->IsDead();
}

void CharacterBridge::OnCharacterRevive() {
    if (!std::exchange(_isDead, false)) return;
    CharacterStatsBridge->RegenMaxHealth();
    Actions().canAttack = false;
    Actions().isAttack = false;
    CharacterStateController->EnqueueTransition(CharacterStateType::Idle);
    if (_onCharacterRevive) _onCharacterRevive();
}

void CharacterBridge::DeSpawnCharacter() {
    CharacterEffectBridge->RemoveAllEffect();
    PoolService::Despawn(GetObject());
}
