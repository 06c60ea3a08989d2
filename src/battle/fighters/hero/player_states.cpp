#include "battle/fighters/hero/player_states.h"

#include "core/sound/audio_utils.h"

void PlayerAttackState::EnterBehaviour(float seconds, CharacterState* previous) {
    AttackState::EnterBehaviour(seconds, previous);
    Actions().canAttack = false;  // he has aimed once, for this throw
}

void PlayerAttackState::OnAttackEvent() {
    AudioUtils::PlayUISound(AudioClipName::hero_attack).Forget();
    characterBridge->OnAttackEvent();
}

void PlayerDieState::EnterBehaviour(float, CharacterState*) {
    OnCharacterDead();
    characterBridge->CharacterSkeletonBridge->PlayDieAnim();
}
