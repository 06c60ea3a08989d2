#pragma once
#include "growth/spells/spell_bullets.h"
#include "growth/spells/spell_config_data.h"

// A fairy's shot; its hit was reckoned when she let it go.
class Spell2Bullet : public SpellFlight {
public:
    void Initialize(const DamageTransfer& damageTransfer, const CharacterBridge& target, float speed);

protected:
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character) override;

private:
    DamageTransfer _damageTransfer;
};

// A fairy beside the hero. She shoots by herself whenever somebody is within reach.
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
    Handle<Spell2Bullet> _bulletCache;  // in flight
};
