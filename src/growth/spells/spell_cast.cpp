#include "growth/spells/spell_cast.h"

#include "battle/fighters/arms/weapon_effect_behaviour.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "core/assets/auto_hide_pooled_object.h"

void SpellCast::Bind() {
    auto* detector = GetObject().FindInChildren<DamageDetector>();
    if (!detector) return;
    detector->OnEnterAction.Listen(*this, [this](IDamageable& damageable, CharacterBridge* character) {
        if (character && hero) OnEnterAction(damageable, *character);
    });
}

void SpellCast::Begin(float damageValue, float seconds) {
    hero = ManagerModeBase::instance()->Player;
    _damageValue = damageValue;
    if (seconds > 0) GetObject().Find<AutoHidePooledObject>()->Initialize(seconds);
}

DamageTransfer SpellCast::LoadDamageTransfer(TypeDame typeDame, Handle<CharacterBridge> target) const {
    auto attack = hero->CharacterStatsBridge->GetAttackCalculated(_damageValue, true, false);
    return {attack.damage, attack.isCritical, hero.Get(), target, true, typeDame};
}

bool SpellCast::Strike(IDamageable& damageable, CharacterBridge& character, const DamageTransfer& hit,
                       const WeaponEffectConfig& effect) {
    if (!damageable.TakeDamage(hit)) return false;
    if (!CharacterBridge::IsGone(character)) {
        WeaponEffectBehaviours({effect}, hit).ApplyEffectWhenDealDamage(character);
    }
    return true;
}

void SpellCast::ShowImpact(Vector2 position, float seconds) const {
    if (typeImpact == SpellTypeImpact::none) return;
    GameplayHelper::SpawnVfx(ToText(typeImpact), position, *GetObject().Parent(), seconds);
}
