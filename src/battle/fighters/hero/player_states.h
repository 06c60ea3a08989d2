#pragma once
#include "battle/fighters/actor/base_states.h"
#include "battle/fighters/actor/character_bridge.h"

class PlayerBehaviour : public CharacterBehaviour {};

class PlayerAttackState : public AttackState {
public:
    void EnterBehaviour(float seconds, CharacterState* previous) override;

protected:
    void OnAttackEvent() override;
};

class PlayerDieState : public DieState {
public:
    void EnterBehaviour(float seconds, CharacterState* previous) override;
};
