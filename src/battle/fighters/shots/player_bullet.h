#pragma once
#include "battle/fighters/arms/weapon_effect_behaviour.h"
#include "battle/fighters/shots/bullet.h"
#include "core/sound/audio_utils.h"

class PlayerBridge;

// One of the hero's weapons in flight: carries its hit and all else that it does, and decides what happens
// when it touches somebody.
class PlayerBullet : public Bullet {
public:
    static constexpr float LIFE_TIME = 1.25f;

    AudioClipName soundShoot = AudioClipName::blade_hit;  // when it hits

    // False when the target has gone; the shot is gone then, too.
    bool Initialize(const DamageTransfer& hit, PlayerBridge& player, Handle<CharacterBridge> aim,
                    const WeaponConfig& weapon, const WeaponLevelConfig& level);

    void Bind() override;
    FIELDS(soundShoot)

protected:
    void PlayHit() const { AudioUtils::PlayUISound(soundShoot).Forget(); }

    WeaponEffectBehaviours weaponEffectBehaviours;
    Handle<CharacterBridge> target;
    TypeAttack typeAttack = TypeAttack::THROW;
    float damePercentBehind = 1;  // what those take whom it hits after the first
    float blastSize = 0;          // of a weapon that explodes

private:
    void ShowWeapon(const WeaponConfig& weapon, const WeaponLevelConfig& level);

    SpriteView* _iconWeapon = nullptr;
};

// Hurts whom it touches first, whoever it was meant for; flies through some, or explodes.
class PlayerAttackBullet : public PlayerBullet {
public:
    void Enabled() override { _numberTarget = 0; }

protected:
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character) override;

private:
    void SpawnBlasts() const;

    int _numberTarget = 0;  // whom it has hit so far
};

// Brings the hero something good.
class PlayerBuffBullet : public PlayerBullet {
protected:
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character) override;
};
