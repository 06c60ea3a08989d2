#pragma once
#include "battle/fighters/actor/base_states.h"
#include "battle/fighters/actor/damage_transfer.h"
#include "engine/delay.h"

// Straight on, in the direction in which he began to walk.
class EnemyMoveState : public MovingState {
public:
    void EnterBehaviour(float seconds, CharacterState* previous) override;
    void FixedUpdateBehaviour(float seconds) override;
    void ExitBehaviour(float seconds, CharacterState* next) override;

private:
    Vector2 _direction;
};

// An attack with a pause behind it.
class EnemyAttackState : public AttackState {
public:
    void EnterBehaviour(float seconds, CharacterState* previous) override;

protected:
    void PlayAnimAttack() override;
    void TrackOnComplete() override;
    // So many seconds later he may attack again.
    void StartCoolDown();

private:
    Delays::Ticket _coolDown;
};

class EnemyMeleeAttackState : public EnemyAttackState {
protected:
    void OnAttackEvent() override;
};

class EnemyDieState : public DieState {
public:
    void EnterBehaviour(float seconds, CharacterState* previous) override;
};
