#pragma once
#include "battle/fighters/actor/base_states.h"
#include "battle/fighters/actor/damage_transfer.h"
#include "engine/delay.h"
#include "engine/tween.h"

// ---- walking ----

// Straight on, in the direction in which he began to walk.
class EnemyMoveState : public MovingState {
public:
    void EnterBehaviour(float seconds, CharacterState* previous) override;
    void FixedUpdateBehaviour(float seconds) override;
    void ExitBehaviour(float seconds, CharacterState* next) override;

private:
    Vector2 _direction;
};

// Underground, until his target is within reach or something throws him out.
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

// An attack with a pause behind it.
class EnemyAttackState : public AttackState {
public:
    void EnterBehaviour(float seconds, CharacterState* previous) override;

protected:
    void PlayAnimAttack() override;
    void TrackOnComplete() override;
    // So many seconds later he may attack again.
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

// Shoots what his "enemy_projectile_{id}" says.
class EnemyRangeAttackState : public EnemyAttackState {
protected:
    void OnAttackEvent() override;
};

// His first attack is his last one.
class EnemyBomberAttackState : public EnemyAttackState {
protected:
    void OnAttackEvent() override;
};

// Hits and leaps away.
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

// Takes with him whoever stands around, friends included.
class EnemyKingDieState : public EnemyDieState {
public:
    void EnterBehaviour(float seconds, CharacterState* previous) override;
};

// Falls to bones, and is gone only for the last time.
class EnemySkeletonDieState : public EnemyDieState {
public:
    int NumberDie = 2;  // how often he may rise again

    void SetCharacterBridge(::CharacterBridge& character) override;
    void EnterBehaviour(float seconds, CharacterState* previous) override;
    FIELDS(NumberDie)

private:
    int _numberDie = 0;
};

// A heap of bones that heals until it can stand up. Whoever breaks it first is rid of it.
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
