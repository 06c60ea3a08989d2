#pragma once
#include "engine/particle_view.h"
#include "growth/spells/spell_bullets.h"

// A hydra. For a while it breathes on all enemies in front of the hero. The last breath is also poisonous.
class Spell9Bullet : public SpellPulses {
public:
    Part<SkeletonView> dragonAnimation;
    Part<ParticleView> breath;

    void Initialize(float dame, float spellDuration, float spellInterval, float poisonValue);

    FIELDS_BEYOND(SpellCast, dragonAnimation, breath)

protected:
    void Pulse() override;
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character) override;

private:
    void OnExitStatus();

    DamageTransfer _damageTransfer;
    float _poisonValue = 0;
    bool _activePoison = false;
};
