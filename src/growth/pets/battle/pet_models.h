#pragma once
#include "growth/pets/battle/pet_base.h"

// Shoots at an enemy. Some of its shots have a special effect.
class PetFireProjectile : public PetBase {
public:
    Part<Object> posFire;  // where its shots start

    FIELDS_BEYOND(PetBase, posFire)

protected:
    void Attack() override { Fire(GetPetAttack(), GetEffectActiveForEnemy()); }
    void Fire(float damage, std::vector<EffectData> effectsToEnemy);

private:
    bool IsActiveSpecialEffect() const;
};

// Shoots with damage that is calculated like the hero's own. Its effects apply to all enemies, not only to
// the target.
class Pet7 : public PetFireProjectile {
protected:
    void Attack() override;
};

// Sets enemies on fire: one with its first attack in a fight, two with the second, three with each later one.
class Pet23 : public PetBase {
public:
    void ToggleFightStatus(bool fight) override;

protected:
    void Attack() override { CastSkill().Forget(); }

private:
    Task<> CastSkill();
    void Explode();

    int _numberCastSkill = 1;
};

// Casts a ring of fire that grows around the pet.
class Pet24 : public PetBase {
protected:
    void Attack() override;
};

// Freezes all enemies within the hero's reach. In modes with `canHypnosis` it kills some of them instead, but
// never a boss.
class Pet25 : public PetBase {
public:
    float rangeSpawn = 5;  // distance of the effect in front of the hero

    FIELDS_BEYOND(PetBase, rangeSpawn)

protected:
    void Attack() override;

private:
    bool CanExecute(const CharacterBridge& enemy) const;
    static void Execute(CharacterBridge& enemy);
};

// Persuades an enemy to leave the battle.
class Pet26 : public PetBase {
protected:
    void Attack() override;
};
