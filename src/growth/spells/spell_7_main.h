#pragma once
#include "growth/spells/spell_cast.h"
#include "growth/spells/spell_config_data.h"

// A snowball: flies to where its target was, hits nobody but him, and may freeze him.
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
    float _timeFreeze = 0;  // seconds; 0 for one that does not freeze
};

// An ice golem that stands beside the hero for a while and throws snow, a ball from each hand.
class Spell7Main : public SpellCast {
public:
    float widthGap = 4;  // from the hero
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

// One of its hands.
class Spell7Shooter : public Component {
public:
    void Enabled() override { _timer = 0; }
    void Update(float seconds) override;

private:
    float _timer = 0;
};
