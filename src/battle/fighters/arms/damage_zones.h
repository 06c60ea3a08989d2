#pragma once
#include "battle/fighters/actor/damage_detector.h"
#include "battle/fighters/arms/weapon_effect_behaviour.h"
#include "battle/fighters/arms/weapon_effect_manager.h"
#include "core/assets/auto_hide_pooled_object.h"

// A circle that hits every enemy in it and every enemy that enters it. It ends after its time, or with the
// wave.
class DamageZone : public Component, public LastingEffect {
public:
    float nerfDameBlast = 0.5f;  // factor for the damage to all but the target
    Part<TriggerShape> collider2d;

    const Mortal* HandleOwner() const override { return Component::HandleOwner(); }
    void DespawnEffect() override { PoolService::Despawn(GetObject()); }

    void Bind() override;
    void Disabled() override;
    FIELDS(nerfDameBlast, collider2d)

protected:
    void Begin(const DamageTransfer& hit, WeaponEffectBehaviours behaviours, float seconds);
    bool isMeantForOne = false;  // stays true when the target no longer exists
    virtual bool Hit(IDamageable& damageable, const DamageTransfer& hit) {
        return damageable.TakeDamage(hit);
    }
    virtual void OnHit(CharacterBridge& character) { _behaviours.ApplyEffectWhenDealDamage(character); }

private:
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character);
    DamageTransfer HitFor(const CharacterBridge& character) const;

    DamageTransfer _hit;
    WeaponEffectBehaviours _behaviours;
};

// The explosion of a shot.
class WeaponBlast : public DamageZone {
public:
    void Initialize(const DamageTransfer& hit, float radius, WeaponEffectBehaviours behaviours);

protected:
    void OnHit(CharacterBridge& character) override;
};

// A cloud that hits at regular intervals. If its damage is 1 or less, it only applies its effects.
class DameEffectAoe : public DamageZone {
public:
    float timeInterval = 0.5f;  // seconds between two hits; 0 for a single hit

    void Init(const DamageTransfer& hit, WeaponEffectBehaviours behaviours, float seconds);
    FIELDS_BEYOND(DamageZone, timeInterval)

protected:
    bool Hit(IDamageable& damageable, const DamageTransfer& hit) override;

private:
    void Pulse();
};

// A ring that grows around the hero when the hero strikes back.
class SkillCounterAttack : public DamageZone {
public:
    float timeActive = 0.75f;
    float scaleMax = 3;

    void Initialize(const DamageTransfer& hit, float radius);
    FIELDS_BEYOND(DamageZone, timeActive, scaleMax)
};
