#pragma once
#include "battle/fighters/mode/battle_companion.h"
#include "growth/pets/battle/pet_base.h"

// Brings the equipped pets into a battle.
class PetManager : public BattleCompanion {
public:
    Task<> Initialize(PlayerBridge& hero) override;
    void HandleOnFight() override;
    // When the hero arrives at the next stop, the bonuses from the pets end.
    void ChangeToMove(bool isMove) override;
    void Stop() override { StopPet(); }
    void DeSpawn() override { DeSpawnAllPet(); }

    void StopPet();
    void ChangePetToMove(bool isMove);
    void RemoveAllPetEffects();
    void DeSpawnAllPet();

private:
    void SpawnPet(int petId, PlayerBridge& hero);
    void ForEachPet(const std::function<void(PetBase& pet)>& call) const;

    std::vector<Handle<PetBase>> _allPets;
};
