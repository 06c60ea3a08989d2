#include "battle/fighters/actor/base_states.h"

#include "battle/fighters/actor/character_bridge.h"

void IdleState::EnterBehaviour(float, CharacterState*) {
    characterBridge->CharacterSkeletonBridge->PlayIdleAnim();
}

void IdleState::CheckExitTransition() {
    CharacterState::CheckExitTransition();
    const CharacterActions& actions = Actions();
    if (actions.isDig) {
        Enqueue(State::Dig);
    } else if (actions.canAttack) {
        if (!actions.isAttack) Enqueue(State::Attack);
    } else if (actions.movement != Vector2()) {
        Enqueue(State::Run);
    }
}

void MovingState::EnterBehaviour(float, CharacterState*) {
    characterBridge->CharacterSkeletonBridge->PlayMoveAnim();
}

void MovingState::CheckExitTransition() {
    CharacterState::CheckExitTransition();
    const CharacterActions& actions = Actions();
    if (actions.isDig) {
        Enqueue(State::Dig);
    } else if (actions.canAttack && !actions.isAttack) {
        Enqueue(State::Attack);
    } else if (actions.movement == Vector2()) {
        Enqueue(State::Idle);
    }
}

void AttackState::EnterBehaviour(float, CharacterState*) {
    Actions().isAttack = true;
    characterBridge->CharacterSkeletonBridge->SetAttackEvent([this] { OnAttackEvent(); });
    attackSpeed = characterBridge->CharacterStatsBridge->GetAttackSpeedAnim();
    PlayAnimAttack();
}

void AttackState::PlayAnimAttack() {
    characterBridge->CharacterSkeletonBridge->PlayAttackAnim(attackSpeed).OnComplete([this] {
        TrackOnComplete();
    });
}

void AttackState::TrackOnComplete() {
    Actions().isAttack = false;
    characterBridge->OnAttackFinish();
    Enqueue(State::Idle);
}

void FreezeState::EnterBehaviour(float, CharacterState*) {
    characterBridge->CharacterSkeletonBridge->SetFreeze(true);
    Actions().canAttack = false;
    Actions().isAttack = false;
}

void FreezeState::ExitBehaviour(float, CharacterState*) {
    characterBridge->CharacterSkeletonBridge->SetFreeze(false);
}

void FreezeState::CheckExitTransition() {
    CharacterState::CheckExitTransition();
    if (!Actions().freeze) Enqueue(State::Idle);
}

void DieState::OnCharacterDead() { characterBridge->OnCharacterDead(true); }
