#include "battle/fighters/actor/character_damage_bridge.h"

#include "battle/fighters/actor/character_bridge.h"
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
    if (!SpecificTarget || !SpecificTarget->CharacterDamageBridge) return;
    float expected = SpecificTarget->CharacterDamageBridge->GetDamageTaken(damage);
    _expectation = SpecificTarget->CharacterStatsBridge->Expect(expected);
}

void DamageTransfer::Settle() const {
    if (_expectation > 0 && SpecificTarget) SpecificTarget->CharacterStatsBridge->Forget(_expectation);
}

void CharacterDamageBridge::Initialize(::CharacterBridge& characterBridge) {
    Bridge::Initialize(characterBridge);
    isImmortal = false;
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
    float reduction = CharacterBridge->CharacterStatsBridge->GetStat(StatType::dmg_reduction);
    return std::max(static_cast<float>(UtilityGame::ToInt((1 - reduction) * damage)), 1.0f);
}

void CharacterDamageBridge::ProcessTakeDamage(const DamageTransfer& damageTransfer) {
    CharacterBridge->CharacterStatsBridge->ReduceHealth(GetDamageTaken(damageTransfer.damage));
}
