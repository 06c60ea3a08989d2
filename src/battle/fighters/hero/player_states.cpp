#include "battle/fighters/hero/player_states.h"

#include "core/sound/audio_utils.h"

void PlayerAttackState::EnterBehaviour(float seconds, CharacterState* previous) {
    AttackState::EnterBehaviour(seconds, previous);
    Actions().canAttack = false;  // the hero aims once for each throw
}

void PlayerAttackState::OnAttackEvent() {
    AudioUtils::PlayUISound(AudioClipName::hero_attack).Forget();
    characterBridge->OnAttackEvent();
}

void PlayerDieState::EnterBehaviour(float, CharacterState*) {
    constexpr float blow = 0.1f;  // seconds in which the hit is seen and heard first
    OnCharacterDead();
    Single<Delays>().After(
        *characterBridge, blow,
        [this] {
            if (!characterBridge->IsReportedDead()) return;  // was revived at once
            characterBridge->CharacterStatsBridge->characterHeathBar->GetObject().SetActive(false);
            characterBridge->CharacterSkeletonBridge->PlayDieAnim();
            AudioUtils::PlayUISound(AudioClipName::hero_die).Forget();
        },
        TimeKind::Real);
}
