#include "battle/fighters/hero/player_damage_bridge.h"

#include "base/messenger.h"
#include "base/random.h"
#include "battle/fighters/actor/dame_text.h"
#include "battle/fighters/arms/damage_zones.h"
#include "battle/fighters/enemies/enemy_bridge.h"
#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "core/assets/path_constants.h"
#include "core/sound/audio_utils.h"

bool PlayerDamageBridge::IsDodgeSuccess() const {
    float chance = CharacterBridge->CharacterStatsBridge->GetStat(StatType::dodge_change);
    return Single<Random>().Range(0.01f, 1.0f) <= chance;
}

void PlayerDamageBridge::ProcessTakeDamage(const DamageTransfer& damageTransfer) {
    if (IsDodgeSuccess()) return Dodge(damageTransfer);
    CharacterDamageBridge::ProcessTakeDamage(damageTransfer);
    // Late shots and explosions may hurt him on his way to the next wave, but he has won this one.
    ::CharacterStatsBridge& stats = *CharacterBridge->CharacterStatsBridge;
    if (stats.IsDead() && !ManagerModeBase::IsFightRunning()) stats.KeepLastHealth();
    if (CharacterBridge->CharacterBuffSpecialStatsBridge->CanActiveSkillCounterAttack()) StrikeBack();
    WorldMessenger::Pub(PlayerTakeDamageMessage{});
    AudioUtils::PlayUISound(AudioClipName::hero_hit).Forget();
}

void PlayerDamageBridge::Dodge(const DamageTransfer& damageTransfer) {
    DameText::Spawn(*CharacterBridge).FillData("Dodge");
    if (!CharacterBridge->CharacterBuffSpecialStatsBridge->bonuses.IsCounterStrike) return;
    auto* enemy = dynamic_cast<EnemyBridge*>(damageTransfer.SourceDamage.Get());
    if (!enemy || enemy->IsBoss()) return;
    GameplayHelper::SpawnDieVfx(enemy->Place(), *enemy->GetObject().Parent());
    enemy->OnCharacterDead(true);
}

void PlayerDamageBridge::StrikeBack() {
    constexpr float radius = 5;
    PoolService::Spawn<SkillCounterAttack>(PoolType::WEAPON, std::string(PathConstants::SKILL_COUNTER_ATTACK),
                                           HitPosition(), *CharacterBridge->GetObject().Parent())
        .Initialize(CharacterBridge->CharacterBuffSpecialStatsBridge->LoadDameSkillCounterAttack(), radius);
}
