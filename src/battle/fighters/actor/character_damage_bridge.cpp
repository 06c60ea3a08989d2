#include "battle/fighters/actor/character_damage_bridge.h"

#include "base/messenger.h"
#include "battle/fighters/actor/character_bridge.h"
#include "battle/fighters/actor/dame_text.h"
#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/mode/battle_moments.h"
#include "core/text/utility_game.h"

DamageTransfer::DamageTransfer(float damage, bool isCritical, Handle<CharacterBridge> source,
                               Handle<CharacterBridge> specificTarget, bool canDealDameAll,
                               ::TypeDame typeDame)
    : damage(damage),
      IsCritical(isCritical),
      CanDealDameAll(canDealDameAll),
      SourceDamage(source),
      SpecificTarget(specificTarget),
      TypeDame(typeDame) {
    if (!SpecificTarget) return;
    float expected = SpecificTarget->CharacterDamageBridge->GetDamageTaken(damage);
    _expectation = SpecificTarget->CharacterStatsBridge->Expect(expected);
}

void DamageTransfer::Settle() const {
    if (_expectation > 0 && SpecificTarget) SpecificTarget->CharacterStatsBridge->Forget(_expectation);
}

void CharacterDamageBridge::Initialize(::CharacterBridge& characterBridge) {
    Bridge::Initialize(characterBridge);
    isImmortal = false;
    _increasedDamage = 0;
}

bool CharacterDamageBridge::TakeDamage(const DamageTransfer& damageTransfer) {
    if (!CanDealDamage(damageTransfer)) return false;
    ProcessTakeDamage(damageTransfer);
    return true;
}

bool CharacterDamageBridge::CanDealDamage(const DamageTransfer& damageTransfer) const {
    if (isImmortal) return false;
    bool isDig = CharacterBridge->IsDig();
    if (damageTransfer.SpecificTarget && !damageTransfer.CanDealDameAll) {
        return !isDig && damageTransfer.SpecificTarget.Get() == CharacterBridge;
    }
    bool reachesBurrows =
        damageTransfer.TypeDame == TypeDame::Blast || damageTransfer.TypeDame == TypeDame::All;
    if (isDig && !reachesBurrows) return false;
    if (!damageTransfer.SourceDamage) return true;
    bool isFromEnemy = damageTransfer.SourceDamage->characterType == CharacterType::Enemy;
    bool isEnemy = CharacterBridge->characterType == CharacterType::Enemy;
    return isFromEnemy != isEnemy && !CharacterBridge->CharacterStatsBridge->IsDead();
}

float CharacterDamageBridge::GetDamageTaken(float damage) const {
    const ::CharacterStatsBridge& stats = *CharacterBridge->CharacterStatsBridge;
    float taken =
        (1 - stats.GetStat(StatType::dmg_reduction)) * stats.DameTaken() * damage * (1 + _increasedDamage);
    return std::max(static_cast<float>(UtilityGame::ToInt(taken)), 1.0f);
}

void CharacterDamageBridge::ProcessTakeDamage(const DamageTransfer& damageTransfer) {
    ::CharacterStatsBridge& stats = *CharacterBridge->CharacterStatsBridge;
    float taken = GetDamageTaken(damageTransfer.damage), before = stats.GetCurrentHealth();
    float mirrored = stats.ReduceHealth(taken);
    ShowHit(damageTransfer, taken, before - stats.GetCurrentHealth());
    if (damageTransfer.TypeDame == TypeDame::Blast) {
        WorldMessenger::Pub(UseBlastDameMessage{static_cast<int>(damageTransfer.damage)});
    }
    if (mirrored > 0 && !::CharacterBridge::IsGone(damageTransfer.SourceDamage)) {
        mirrored = static_cast<float>(UtilityGame::ToInt(mirrored));
        damageTransfer.SourceDamage->CharacterStatsBridge->ReduceHealth(mirrored);
        DameText::Spawn(*damageTransfer.SourceDamage).FillData(mirrored, false, TypeDame::Normal, false);
    }
    if (damageTransfer.TypeDame == TypeDame::All && CharacterBridge->IsDig()) CharacterBridge->OnCountered();
}

void CharacterDamageBridge::ShowHit(const DamageTransfer& damageTransfer, float taken, float) {
    constexpr HitLook usual, critical{.back = 34, .seconds = 0.22f};
    bool isCritical = damageTransfer.IsCritical && damageTransfer.TypeDame == TypeDame::Normal;
    CharacterBridge->CharacterSkeletonBridge->ShowHit(isCritical ? critical : usual);
    // The number of a critical hit is larger if it takes a larger share of the health. Others at the same
    // time stay small, because strong heroes have many critical hits.
    constexpr float small = 0.72f, great = 0.2f;  // size; share of the health for full size
    float size = 1;
    if (isCritical) {
        float share = taken / CharacterBridge->CharacterStatsBridge->GetMaxHealth();
        bool isFirst = BattleMoments::ShowCritical(*CharacterBridge);
        size = isFirst ? Lerp(small, 1, std::min(share / great, 1.0f)) : small;
    }
    DameText::Spawn(*CharacterBridge)
        .FillData(taken, false, damageTransfer.TypeDame, damageTransfer.IsCritical, size);
}
