#include "battle/fighters/enemies/enemy_states.h"

#include "battle/fighters/enemies/enemy_bridge.h"
#include "battle/fighters/enemies/explosion_blast.h"
#include "battle/fighters/enemies/fallen_enemy.h"
#include "battle/fighters/shots/enemy_bullet.h"
#include "core/assets/path_service.h"

namespace {

void Walk(CharacterBridge& enemy, Vector2 direction) {
    enemy.GetBody()->velocity = direction * enemy.CharacterStatsBridge->GetStat(StatType::move_speed);
}

}

// ---- walking ----

void EnemyMoveState::EnterBehaviour(float seconds, CharacterState* previous) {
    MovingState::EnterBehaviour(seconds, previous);
    _direction = Actions().movement;
}

void EnemyMoveState::FixedUpdateBehaviour(float) { Walk(*characterBridge, _direction); }

void EnemyMoveState::ExitBehaviour(float, CharacterState*) { characterBridge->GetBody()->velocity = {}; }

void EnemyDigState::EnterBehaviour(float, CharacterState*) {
    Actions().isDig = true;
    _isExitState = false;
    fxDig->SetActive(true);
    characterBridge->CharacterSkeletonBridge->PlayAnim(digAnim, true, 1);
}

void EnemyDigState::FixedUpdateBehaviour(float) { Walk(*characterBridge, Actions().movement); }

void EnemyDigState::ExitBehaviour(float, CharacterState*) {
    characterBridge->GetBody()->velocity = {};
    fxDig->SetActive(false);  // the enemy may freeze on its way up
}

void EnemyDigState::CheckExitTransition() {
    CharacterState::CheckExitTransition();
    if (_isExitState) return;
    bool isNear =
        characterBridge->Target && Distance(characterBridge->Place(), characterBridge->Target->Place()) <=
                                       characterBridge->CharacterStatsBridge->GetStat(StatType::attack_range);
    if (isNear || !Actions().isDig) ComeUp();
}

void EnemyDigState::ComeUp() {
    _isExitState = true;
    characterBridge->CharacterSkeletonBridge->PlayAnim(digAnimUp, false, 1).OnComplete([this] {
        Actions().isDig = false;
        Enqueue(State::Idle);
    });
}

// ---- attacking ----

void EnemyAttackState::EnterBehaviour(float seconds, CharacterState* previous) {
    _coolDown.Stop();  // the pause of a cancelled attack must not end this one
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

DamageTransfer EnemyAttackState::HitForTarget() const {
    return {characterBridge->CharacterStatsBridge->GetCurrentAttack(),
            false,
            characterBridge,
            characterBridge->Target,
            false,
            TypeDame::Normal};
}

bool EnemyAttackState::IsDead() const { return characterBridge->CharacterStatsBridge->IsDead(); }

void EnemyMeleeAttackState::OnAttackEvent() {
    const Handle<CharacterBridge>& target = characterBridge->Target;
    if (IsDead() || !target) return;
    DamageTransfer hit = HitForTarget();
    target->CharacterDamageBridge->TakeDamage(hit);
    hit.Settle();
}

void EnemyRangeAttackState::OnAttackEvent() {
    if (IsDead() || !characterBridge->Target) return;
    PoolService::Spawn<EnemyBullet>(
        PoolType::PROJECTILE, PathService::GetEnemyProjectilePath(characterBridge->Id),
        characterBridge->shootPosition->WorldPosition(), *characterBridge->GetObject().Parent())
        .Initialize(HitForTarget(), *characterBridge->Target);
}

void EnemyBomberAttackState::OnAttackEvent() {
    if (IsDead()) return;
    ExplosionBlast::Spawn(*characterBridge, HitForTarget());
    characterBridge->OnCharacterDead(true);
}

// The hit may have killed the enemy itself, because mirror armour sends damage back.
void EnemyHermitAttackState::OnAttackEvent() {
    EnemyMeleeAttackState::OnAttackEvent();
    if (IsDead() || characterBridge->IsReportedDead()) return;
    Enqueue(State::Jump_Back);
    StartCoolDown();
}

void EnemyHermitAttackState::TrackOnComplete() {
    Actions().isAttack = false;
    characterBridge->OnAttackFinish();
}

void EnemyHermitJumpBackState::EnterBehaviour(float, CharacterState*) {
    constexpr float distance = 5, power = 2, seconds = 1;
    characterBridge->isKnockable = false;
    Object& enemy = characterBridge->GetObject();
    _tween.Kill();
    _tween = TweenJump(enemy, enemy.Position() + Vector2{distance, 0}, power, 1, seconds).OnComplete([this] {
        OnJumpComplete();
    });
}

void EnemyHermitJumpBackState::OnJumpComplete() {
    characterBridge->isKnockable = true;
    static_cast<EnemyBridge*>(characterBridge)->WalkToTarget();
    if (characterStateController->CurrentState() != this) return;
    Actions().canAttack = false;
    Enqueue(State::Idle);
}

// An enemy that freezes during the jump still finishes it.
void EnemyHermitJumpBackState::ExitBehaviour(float, CharacterState* next) {
    if (next->CharacterStateType() != State::Freeze) _tween.Kill();
}

// ---- dying ----

void EnemyDieState::EnterBehaviour(float, CharacterState*) {
    FallenEnemy::Spawn(*characterBridge);
    OnCharacterDead();
}

void EnemyKingDieState::EnterBehaviour(float seconds, CharacterState* previous) {
    DamageTransfer hit;
    hit.damage = characterBridge->CharacterStatsBridge->GetCurrentAttack();
    ExplosionBlast::Spawn(*characterBridge, hit);
    EnemyDieState::EnterBehaviour(seconds, previous);
}

void EnemySkeletonDieState::SetCharacterBridge(::CharacterBridge& character) {
    EnemyDieState::SetCharacterBridge(character);
    _numberDie = 0;
}

void EnemySkeletonDieState::EnterBehaviour(float seconds, CharacterState* previous) {
    if (++_numberDie <= NumberDie) {
        Enqueue(State::Skull);
    } else {
        EnemyDieState::EnterBehaviour(seconds, previous);
    }
}

void EnemySkullState::SetCharacterBridge(::CharacterBridge& character) {
    CharacterState::SetCharacterBridge(character);
    _currentCoolDown = 0;
}

void EnemySkullState::EnterBehaviour(float, CharacterState*) {
    constexpr float left = 0.25f;
    Actions().canAttack = false;
    Actions().isAttack = false;
    characterBridge->CharacterStatsBridge->ChangePercentHealth(left);
    characterBridge->CharacterSkeletonBridge->PlayAnim(animWait, true, 1);
}

void EnemySkullState::UpdateBehaviour(float seconds) {
    constexpr float HEAL_PERCENT = 0.2f, COOL_DOWN_HEAL = 1.5f;
    CharacterStatsBridge& stats = *characterBridge->CharacterStatsBridge;
    _currentCoolDown += seconds;
    if (_currentCoolDown < COOL_DOWN_HEAL || stats.IsDead()) return;
    _currentCoolDown = 0;
    stats.RegenHealthByPercent(HEAL_PERCENT);
    if (stats.GetCurrentHealth() >= stats.GetMaxHealth()) Enqueue(State::Idle);
}

void EnemySkullState::CheckExitTransition() {
    if (!characterBridge->CharacterStatsBridge->IsDead() || characterBridge->IsReportedDead()) return;
    FallenEnemy::Spawn(*characterBridge);
    characterBridge->OnCharacterDead(true);
}
