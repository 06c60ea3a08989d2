#pragma once
#include "battle/fighters/actor/bridge.h"
#include "battle/fighters/actor/damage_transfer.h"

// Takes a fighter's hits: decides whether one counts, and what is left of it.
class CharacterDamageBridge : public Bridge, public IDamageable, public IBuffable {
public:
    Part<Object> hitTransform;  // where hits land
    bool isImmortal = false;

    void Initialize(::CharacterBridge& characterBridge) override;
    Vector2 HitPosition() const { return hitTransform->WorldPosition(); }

    bool TakeDamage(const DamageTransfer& damageTransfer) override;
    bool CanDealDamage(const DamageTransfer& damageTransfer) const override;
    // What a hit of this damage will take from him.
    float GetDamageTaken(float damage) const;

    FIELDS(hitTransform)

protected:
    virtual void ProcessTakeDamage(const DamageTransfer& damageTransfer);
};
