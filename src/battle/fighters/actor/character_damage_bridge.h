#pragma once
#include "battle/fighters/actor/bridge.h"
#include "battle/fighters/actor/damage_transfer.h"

// Receives the hits on a fighter: decides whether a hit counts and how much damage it does.
class CharacterDamageBridge : public Bridge, public IDamageable {
public:
    Part<Object> hitTransform;  // where hits land
    bool isImmortal = false;

    void Initialize(::CharacterBridge& characterBridge) override;
    Vector2 HitPosition() const { return hitTransform->WorldPosition(); }

    bool TakeDamage(const DamageTransfer& damageTransfer) override;
    bool CanDealDamage(const DamageTransfer& damageTransfer) const override;
    virtual bool HasDodged() const { return false; }  // the last hit that it took
    // Returns what a hit of this damage takes from armour and health together.
    float GetDamageTaken(float damage) const;
    // Changes the extra damage of each hit, as a share of the damage. Effects add their share when they begin
    // and subtract it when they end.
    void ChangeDameTaken(float change) { _increasedDamage = std::max(_increasedDamage + change, 0.0f); }

    FIELDS(hitTransform)

protected:
    virtual void ProcessTakeDamage(const DamageTransfer& damageTransfer);
    // `taken` is the damage to armour and health together, `lostHealth` only that to the health.
    virtual void ShowHit(const DamageTransfer& damageTransfer, float taken, float lostHealth);

private:
    float _increasedDamage = 0;
};
