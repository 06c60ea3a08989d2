#pragma once
#include "battle/bonuses/effect_data.h"
#include "battle/fighters/arms/weapon_effect_behaviour.h"
#include "battle/fighters/shots/bullet.h"
#include "core/sound/audio_utils.h"

// The shot of a pet. It damages the first enemy that it touches, but its other effects only apply to the
// enemy that it was aimed at.
class PetBullet : public Bullet {
public:
    WeaponEffectType effectBonus = WeaponEffectType::NONE;  // effect of special shots on the target
    AudioClipName sound = AudioClipName::enemy_hit;         // played when it hits

    void Initialize(const DamageTransfer& hit, CharacterBridge& enemy, int petInstanceId,
                    std::vector<EffectData> effectsToEnemy);
    // Makes this a special shot.
    void InitEffectWhenDealDame(float value, float duration);
    FIELDS(effectBonus, sound)

protected:
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character) override;

private:
    Handle<CharacterBridge> _target;
    int _petInstanceId = 0;
    std::vector<EffectData> _effectsToEnemy;
    WeaponEffectBehaviours _weaponEffectBehaviours;
};
