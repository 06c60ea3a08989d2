#pragma once
#include "battle/fighters/arms/weapon_effect_behaviour.h"
#include "battle/fighters/shots/bullet.h"
#include "core/sound/audio_utils.h"

class PlayerBridge;

// A weapon of the hero in flight. It carries the hit and all other effects of the weapon.
class PlayerBullet : public Bullet {
public:
    static constexpr float LIFE_TIME = 1.25f;

    AudioClipName soundShoot = AudioClipName::blade_hit;  // played when it hits

    // Returns false if the target no longer exists; the shot is then back in its pool.
    bool Initialize(const DamageTransfer& hit, PlayerBridge& player, Handle<CharacterBridge> aim,
                    const WeaponConfig& weapon, const WeaponLevelConfig& level);

    void Bind() override;
    FIELDS(soundShoot)

protected:
    void PlayHit() const { AudioUtils::PlayUISound(soundShoot).Forget(); }

    WeaponEffectBehaviours weaponEffectBehaviours;
    Handle<CharacterBridge> target;
    TypeAttack typeAttack = TypeAttack::THROW;
    float damePercentBehind = 1;  // factor for the damage to every enemy after the first
    float blastSize = 0;          // radius of the explosion; 0 for none

private:
    void ShowWeapon(const WeaponConfig& weapon, const WeaponLevelConfig& level);

    SpriteView* _iconWeapon = nullptr;
};

// Damages the first enemy that it touches, even if it was aimed at another. Then it flies on to further
// enemies or disappears. Weapons with a `blastSize` explode instead.
class PlayerAttackBullet : public PlayerBullet {
public:
    void Enabled() override { _numberTarget = 0; }

protected:
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character) override;

private:
    void SpawnBlasts() const;

    int _numberTarget = 0;  // enemies hit so far
};

// Heals or protects the hero.
class PlayerBuffBullet : public PlayerBullet {
protected:
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character) override;
};
