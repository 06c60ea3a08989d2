#include "battle/fighters/hero/player_damage_bridge.h"

#include "base/messenger.h"
#include "base/random.h"
#include "battle/fighters/actor/dame_text.h"
#include "battle/fighters/arms/damage_zones.h"
#include "battle/fighters/enemies/enemy_bridge.h"
#include "battle/fighters/enemies/fallen_enemy.h"
#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "core/assets/path_constants.h"
#include "core/sound/audio_utils.h"
#include "core/text/utility_game.h"

bool PlayerDamageBridge::IsDodgeSuccess() const {
    float chance = CharacterBridge->CharacterStatsBridge->GetStat(StatType::dodge_change);
    return Single<Random>().Range(0.01f, 1.0f) <= chance;
}

void PlayerDamageBridge::ProcessTakeDamage(const DamageTransfer& damageTransfer) {
    _hasDodged = IsDodgeSuccess();
    if (_hasDodged) return Dodge(damageTransfer);
    ::CharacterStatsBridge& stats = *CharacterBridge->CharacterStatsBridge;
    bool wasDead = stats.IsDead();
    CharacterDamageBridge::ProcessTakeDamage(damageTransfer);
    // Late shots and explosions may still hurt the hero after the last enemy is gone, but they must not kill.
    const ManagerModeBase* mode = ManagerModeBase::instance();
    if (!wasDead && stats.IsDead() && mode && !mode->CanHeroDie()) stats.KeepLastHealth();
    if (CharacterBridge->CharacterBuffSpecialStatsBridge->CanActiveSkillCounterAttack()) StrikeBack();
}

// Hits that the armour takes completely look and sound different.
void PlayerDamageBridge::ShowHit(const DamageTransfer&, float taken, float lostHealth) {
    constexpr HitLook look{.back = -12, .seconds = 0.14f};
    constexpr Vector2 front{0.9f, -0.3f};
    constexpr float seconds = 0.5f;
    bool isHurt = lostHealth > 0;
    ::CharacterStatsBridge& stats = *CharacterBridge->CharacterStatsBridge;
    DameText::Spawn(*CharacterBridge)
        .FillData(UtilityGame::ToSuffixString(taken), isHurt ? DameText::HURT : DameText::SHIELDED);
    stats.characterHeathBar->ShowHit(isHurt);
    if (isHurt) CharacterBridge->CharacterSkeletonBridge->ShowHit(look);
    GameplayHelper::SpawnVfx(isHurt ? "hero_hurt" : "shield_hit", HitPosition() + front,
                             *CharacterBridge->GetObject().Parent(), seconds);
    AudioUtils::PlayUISound(isHurt ? AudioClipName::hero_hit : AudioClipName::armor_hit).Forget();
    WorldMessenger::Pub(PlayerTakeDamageMessage{lostHealth / std::max(stats.GetMaxHealth(), 1.0f)});
}

void PlayerDamageBridge::Dodge(const DamageTransfer& damageTransfer) {
    DameText::Spawn(*CharacterBridge).FillData("Dodge");
    if (!CharacterBridge->CharacterBuffSpecialStatsBridge->bonuses.IsCounterStrike) return;
    auto* enemy = dynamic_cast<EnemyBridge*>(damageTransfer.SourceDamage.Get());
    if (!enemy || enemy->IsBoss()) return;
    FallenEnemy::Spawn(*enemy);
    enemy->OnCharacterDead(true);
}

void PlayerDamageBridge::StrikeBack() {
    constexpr float radius = 5;
    PoolService::Spawn<SkillCounterAttack>(PoolType::WEAPON, std::string(PathConstants::SKILL_COUNTER_ATTACK),
                                           HitPosition(), *CharacterBridge->GetObject().Parent())
        .Initialize(CharacterBridge->CharacterBuffSpecialStatsBridge->LoadDameSkillCounterAttack(), radius);
}
