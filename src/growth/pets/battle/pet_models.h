#pragma once
#include "growth/pets/battle/pet_base.h"

// Shoots at somebody, now and then with something special.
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

// Shoots as hard as the hero himself would, and weakens all enemies.
class Pet7 : public PetFireProjectile {
protected:
    void Attack() override;
};

// Sets its targets on fire: one with its first attack, then two, then three, one after the other. Each fight
// begins with one.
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

// A ring of fire grows around it.
class Pet24 : public PetBase {
protected:
    void Attack() override;
};

// Freezes all who are near. In the campaign it may finish them off, but for bosses.
class Pet25 : public PetBase {
public:
    float rangeSpawn = 5;  // where the cold comes from, in front of the hero

    FIELDS_BEYOND(PetBase, rangeSpawn)

protected:
    void Attack() override;

private:
    bool CanExecute(const CharacterBridge& enemy) const;
    static void Execute(CharacterBridge& enemy);
};

// Talks an enemy into leaving.
class Pet26 : public PetBase {
protected:
    void Attack() override;
};
