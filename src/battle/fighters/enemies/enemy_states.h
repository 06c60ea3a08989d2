#pragma once
#include "battle/fighters/actor/base_states.h"
#include "battle/fighters/actor/damage_transfer.h"
#include "engine/delay.h"
#include "engine/tween.h"

// ---- walking ----

// Walks straight on in the direction that was set when the state began.
class EnemyMoveState : public MovingState {
public:
    void EnterBehaviour(float seconds, CharacterState* previous) override;
    void FixedUpdateBehaviour(float seconds) override;
    void ExitBehaviour(float seconds, CharacterState* next) override;

private:
    Vector2 _direction;
};

// Moves underground until the target is within reach or an explosion forces the enemy out.
class EnemyDigState : public CharacterState {
public:
    Part<Object> fxDig;
    std::string digAnim = "dig";
    std::string digAnimUp = "dig_up";

    State CharacterStateType() const override { return State::Dig; }
    void EnterBehaviour(float seconds, CharacterState* previous) override;
    void FixedUpdateBehaviour(float seconds) override;
    void ExitBehaviour(float seconds, CharacterState* next) override;
    void CheckExitTransition() override;

    FIELDS(fxDig, digAnim, digAnimUp)

private:
    void ComeUp();

    bool _isExitState = false;
};

// ---- attacking ----

// An attack that is followed by a pause.
class EnemyAttackState : public AttackState {
public:
    void EnterBehaviour(float seconds, CharacterState* previous) override;

protected:
    void PlayAnimAttack() override;
    void TrackOnComplete() override;
    // Allows the next attack after `attackSpeed` seconds.
    void StartCoolDown();
    DamageTransfer HitForTarget() const;
    bool IsDead() const;

private:
    Delays::Ticket _coolDown;
};

class EnemyMeleeAttackState : public EnemyAttackState {
protected:
    void OnAttackEvent() override;
};

// Shoots the template "enemy_projectile_{id}".
class EnemyRangeAttackState : public EnemyAttackState {
protected:
    void OnAttackEvent() override;
};

// Explodes at its first attack and dies.
class EnemyBomberAttackState : public EnemyAttackState {
protected:
    void OnAttackEvent() override;
};

// Hits, then jumps back.
class EnemyHermitAttackState : public EnemyMeleeAttackState {
protected:
    void OnAttackEvent() override;
    void TrackOnComplete() override;
};

class EnemyHermitJumpBackState : public CharacterState {
public:
    State CharacterStateType() const override { return State::Jump_Back; }
    void EnterBehaviour(float seconds, CharacterState* previous) override;
    void ExitBehaviour(float seconds, CharacterState* next) override;

private:
    void OnJumpComplete();

    Tween _tween;
};

// ---- dying ----

class EnemyDieState : public DieState {
public:
    void EnterBehaviour(float seconds, CharacterState* previous) override;
};

// Explodes when it dies. The explosion also hurts other enemies.
class EnemyKingDieState : public EnemyDieState {
public:
    void EnterBehaviour(float seconds, CharacterState* previous) override;
};

// Becomes a heap of bones instead of dying, as often as `NumberDie` allows.
class EnemySkeletonDieState : public EnemyDieState {
public:
    int NumberDie = 2;  // how often the enemy can rise again

    void SetCharacterBridge(::CharacterBridge& character) override;
    void EnterBehaviour(float seconds, CharacterState* previous) override;
    FIELDS(NumberDie)

private:
    int _numberDie = 0;
};

// A heap of bones that heals until the enemy can stand up again. If the heap loses its health first, the
// enemy is dead.
class EnemySkullState : public CharacterState {
public:
    std::string animWait = "wait";

    State CharacterStateType() const override { return State::Skull; }
    void SetCharacterBridge(::CharacterBridge& character) override;
    void EnterBehaviour(float seconds, CharacterState* previous) override;
    void UpdateBehaviour(float seconds) override;
    void CheckExitTransition() override;
    FIELDS(animWait)

private:
    float _currentCoolDown = 0;
};
