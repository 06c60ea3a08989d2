#pragma once
#include "battle/bonuses/effect_data.h"
#include "battle/fighters/arms/weapon_effect_behaviour.h"
#include "battle/fighters/shots/bullet.h"

// A pet's shot. It hurts whom it touches first, but what else it brings is for whom it was meant.
class PetBullet : public Bullet {
public:
    WeaponEffectType effectBonus = WeaponEffectType::NONE;  // what a special one leaves on him

    void Initialize(const DamageTransfer& hit, CharacterBridge& enemy, int petInstanceId,
                    std::vector<EffectData> effectsToEnemy);
    // Makes it a special one.
    void InitEffectWhenDealDame(float value, float duration);
    FIELDS(effectBonus)

protected:
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character) override;

private:
    Handle<CharacterBridge> _target;
    int _petInstanceId = 0;
    std::vector<EffectData> _effectsToEnemy;
    WeaponEffectBehaviours _weaponEffectBehaviours;
};
