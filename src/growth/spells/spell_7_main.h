#pragma once
#include "growth/spells/spell_cast.h"
#include "growth/spells/spell_config_data.h"

// A snowball. It flies to the place where its target was, hits only this target, and may freeze it.
class Spell7Bullet : public SpellCast {
public:
    float speed = 14;

    void Initialize(const DamageTransfer& damageTransfer, float timeFreeze);
    void DeSpawn() override;

    void Enabled() override;
    void Disabled() override { _damageTransfer.Settle(); }
    FIELDS_BEYOND(SpellCast, speed)

private:
    void Arrive();

    DamageTransfer _damageTransfer;
    float _timeFreeze = 0;  // seconds; 0 if it does not freeze
};

// An ice golem. It stands beside the hero for a while and throws snowballs with both hands.
class Spell7Main : public SpellCast {
public:
    float widthGap = 4;  // distance from the hero
    float heightGap = 2.5f;
    Part<Object> shooters;
    Part<SkeletonView> skeletonRenderer;

    void Initialize(const SpellConfigCsv& spellConfig);
    void DeSpawn() override;  // fades away
    void Fire(Vector2 from);
    float AttackCooldown() const { return 1 / _spellConfig.spellInterval; }

    FIELDS_BEYOND(SpellCast, widthGap, heightGap, shooters, skeletonRenderer)

private:
    SpellConfigCsv _spellConfig;
    bool _isDespawning = false;
};

// One hand of the golem.
class Spell7Shooter : public Component {
public:
    void Enabled() override { _timer = 0; }
    void Update(float seconds) override;

private:
    float _timer = 0;
};
