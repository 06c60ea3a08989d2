#pragma once
#include "engine/skeleton_view.h"
#include "growth/spells/spell_bullets.h"

// A hydra that spits at everybody in front of the hero for a while; her last breath is poison.
class Spell9Bullet : public SpellPulses {
public:
    Part<SkeletonView> dragonAnimation;

    void Initialize(float dame, float spellDuration, float spellInterval, float poisonValue);

    FIELDS_BEYOND(SpellCast, dragonAnimation)

protected:
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character) override;

private:
    void OnExitStatus();

    DamageTransfer _damageTransfer;
    float _poisonValue = 0;
    bool _activePoison = false;
};
