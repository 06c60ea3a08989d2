#pragma once
#include "battle/fighters/actor/damage_transfer.h"
#include "engine/object.h"

// An enemy blows himself up: for a moment, whoever comes near takes the hit. It goes on when he and his wave
// are gone.
class ExplosionBlast : public Component {
public:
    static void Spawn(const CharacterBridge& enemy, const DamageTransfer& hit);

    void Bind() override;
    void Disabled() override { _damageTransfer.Settle(); }

private:
    void Initialize(const DamageTransfer& hit, float lifeTime);

    DamageTransfer _damageTransfer;
};
