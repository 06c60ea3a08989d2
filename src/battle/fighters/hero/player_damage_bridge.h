#pragma once
#include "battle/fighters/actor/character_damage_bridge.h"

// Takes the hits on the hero. The hero may dodge, and strike back.
class PlayerDamageBridge : public CharacterDamageBridge {
public:
    bool IsDodgeSuccess() const;  // random
    bool HasDodged() const override { return _hasDodged; }

protected:
    void ProcessTakeDamage(const DamageTransfer& damageTransfer) override;
    void ShowHit(const DamageTransfer& damageTransfer, float taken, float lostHealth) override;

private:
    void Dodge(const DamageTransfer& damageTransfer);
    void StrikeBack();

    bool _hasDodged = false;
};
