#pragma once
#include "growth/spells/spell_bullets.h"
#include "growth/spells/spell_config_data.h"

// The shot of a fairy. Its damage is calculated when the fairy shoots.
class Spell2Bullet : public SpellFlight {
public:
    void Initialize(const DamageTransfer& damageTransfer, const CharacterBridge& target, float speed);

protected:
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character) override;

private:
    DamageTransfer _damageTransfer;
};

// A fairy beside the hero. It shoots by itself when an enemy is within reach.
class Spell2Pet : public SpellCast {
public:
    Part<SkeletonView> figure;
    Part<Object> shootPosition;

    void Initialize(const SpellConfigCsv& spellConfig);
    void DeSpawn() override;

    void Update(float seconds) override;
    FIELDS_BEYOND(SpellCast, figure, shootPosition)

private:
    void Shoot(CharacterBridge& target);

    SpellConfigCsv _spellConfig;
    float _attackCooldown = 0;
    Handle<Spell2Bullet> _bulletCache;  // the last shot
};
