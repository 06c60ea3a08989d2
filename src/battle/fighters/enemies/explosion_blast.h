#pragma once
#include "battle/fighters/actor/damage_transfer.h"
#include "engine/object.h"

// The explosion of an enemy. For half a second everything that touches it takes the hit, even when the enemy
// and its wave are gone.
class ExplosionBlast : public Component {
public:
    static void Spawn(const CharacterBridge& enemy, const DamageTransfer& hit);

    void Bind() override;
    void Disabled() override { _damageTransfer.Settle(); }

private:
    void Initialize(const DamageTransfer& hit, float lifeTime);

    DamageTransfer _damageTransfer;
};
