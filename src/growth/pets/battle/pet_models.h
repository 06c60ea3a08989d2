#pragma once
#include "growth/pets/battle/pet_base.h"
#include "growth/pets/battle/pet_bullet.h"

// Shoots at somebody, now and then with something special.
class PetFireProjectile : public PetBase {
public:
    Part<Object> posFire;  // where its shots start

    void ToggleFightStatus(bool fight) override;
    FIELDS_BEYOND(PetBase, posFire)

protected:
    void Attack() override;
    void Fire(float damage, std::vector<EffectData> effectsToEnemy);

private:
    bool IsActiveSpecialEffect() const;

    Handle<PetBullet> _petBulletCache;  // the last one
};
