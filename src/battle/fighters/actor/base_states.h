#pragma once
#include "battle/fighters/actor/character_state_controller.h"

// The states that heroes and enemies have in common.

class IdleState : public CharacterState {
public:
    State CharacterStateType() const override { return State::Idle; }
    void EnterBehaviour(float seconds, CharacterState* previous) override;
    void CheckExitTransition() override;
};

class MovingState : public CharacterState {
public:
    State CharacterStateType() const override { return State::Run; }
    void EnterBehaviour(float seconds, CharacterState* previous) override;
    void CheckExitTransition() override;
};

// Plays one attack. The animation calls OnAttackEvent() at the moment of the hit. The state ends with the
// animation.
class AttackState : public CharacterState {
public:
    State CharacterStateType() const override { return State::Attack; }
    void EnterBehaviour(float seconds, CharacterState* previous) override;

protected:
    virtual void PlayAnimAttack();
    virtual void TrackOnComplete();
    virtual void OnAttackEvent() = 0;

    float attackSpeed = 1;
};

// Holds the pose while the fighter is frozen or stopped. A running attack is cancelled.
class FreezeState : public CharacterState {
public:
    State CharacterStateType() const override { return State::Freeze; }
    void EnterBehaviour(float seconds, CharacterState* previous) override;
    void ExitBehaviour(float seconds, CharacterState* next) override;
    void CheckExitTransition() override;
};

// The fighter is dead. This state never ends by itself, but a revival can queue another one.
class DieState : public CharacterState {
public:
    State CharacterStateType() const override { return State::Die; }
    void CheckExitTransition() override {}

protected:
    virtual void OnCharacterDead();
};
