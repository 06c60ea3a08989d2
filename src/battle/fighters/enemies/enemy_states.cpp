#include "battle/fighters/enemies/enemy_states.h"

#include "battle/fighters/actor/character_bridge.h"
#include "battle/fighters/mode/gameplay_helper.h"

// ---- walking ----

void EnemyMoveState::EnterBehaviour(float seconds, CharacterState* previous) {
    MovingState::EnterBehaviour(seconds, previous);
    _direction = Actions().movement;
}

void EnemyMoveState::FixedUpdateBehaviour(float) {
    float speed = characterBridge->CharacterStatsBridge->GetStat(StatType::move_speed);
    characterBridge->GetBody()->velocity = _direction * speed;
}

void EnemyMoveState::ExitBehaviour(float, CharacterState*) { characterBridge->GetBody()->velocity = {}; }

// ---- attacking ----

void EnemyAttackState::EnterBehaviour(float seconds, CharacterState* previous) {
    _coolDown.Stop();  // that of an attack that was broken off must not end this one
    AttackState::EnterBehaviour(seconds, previous);
}

void EnemyAttackState::PlayAnimAttack() {
    characterBridge->CharacterSkeletonBridge->PlayAttackAnim(1).OnComplete([this] { TrackOnComplete(); });
}

void EnemyAttackState::TrackOnComplete() {
    characterBridge->OnAttackFinish();
    Enqueue(State::Idle);
    StartCoolDown();
}

void EnemyAttackState::StartCoolDown() {
    _coolDown = Single<Delays>().After(*this, attackSpeed, [this] { Actions().isAttack = false; });
}

void EnemyMeleeAttackState::OnAttackEvent() {
    const Handle<CharacterBridge>& target = characterBridge->Target;
    if (characterBridge->CharacterStatsBridge->IsDead() || !target) return;
    DamageTransfer hit(characterBridge->CharacterStatsBridge->GetCurrentAttack(), false, characterBridge,
                       target, false, TypeDame::Normal);
    target->CharacterDamageBridge->TakeDamage(hit);
    hit.Settle();
}

// ---- dying ----

void EnemyDieState::EnterBehaviour(float, CharacterState*) {
    GameplayHelper::SpawnDieVfx(characterBridge->Place(), *characterBridge->GetObject().Parent());
    OnCharacterDead();
}
