#pragma once
#include "battle/fighters/actor/bridge.h"
#include "battle/fighters/actor/damage_transfer.h"

// Takes a fighter's hits: decides whether one counts, and what is left of it.
class CharacterDamageBridge : public Bridge, public IDamageable {
public:
    Part<Object> hitTransform;  // where hits land
    bool isImmortal = false;

    void Initialize(::CharacterBridge& characterBridge) override;
    Vector2 HitPosition() const { return hitTransform->WorldPosition(); }

    bool TakeDamage(const DamageTransfer& damageTransfer) override;
    bool CanDealDamage(const DamageTransfer& damageTransfer) const override;
    // What a hit of this damage will take from him, armour and health together.
    float GetDamageTaken(float damage) const;
    // He takes so much more of each hit, as a part of it; effects on him add their shares and take them back.
    void ChangeDameTaken(float change) { _increasedDamage = std::max(_increasedDamage + change, 0.0f); }

    FIELDS(hitTransform)

protected:
    virtual void ProcessTakeDamage(const DamageTransfer& damageTransfer);
    // What armour and health have lost together, and the health alone.
    virtual void ShowHit(const DamageTransfer& damageTransfer, float taken, float lostHealth);

private:
    float _increasedDamage = 0;
};
