#pragma once
#include "battle/fighters/actor/character_damage_bridge.h"

// The hero's body: he may dodge, and strike back.
class PlayerDamageBridge : public CharacterDamageBridge {
public:
    bool IsDodgeSuccess() const;  // draws

protected:
    void ProcessTakeDamage(const DamageTransfer& damageTransfer) override;
    void ShowHit(const DamageTransfer& damageTransfer, float taken, float lostHealth) override;

private:
    void Dodge(const DamageTransfer& damageTransfer);
    void StrikeBack();
};
