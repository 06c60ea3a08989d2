#include "growth/pets/windows/cheat_pet.h"

#include "growth/pets/pet_service.h"

namespace {

// The developer must have written one.
std::optional<int> NeedNumber(const TextField& field) {
    std::optional<int> number = field.Number();
    if (!number) LogHelper::LogError("Value wrong format int");
    return number;
}

}

void CheatPet::Created() {
    PetService& pets = PlayerService::PetService();
    addPetBtn->onClick.Listen(*this, [this] { AddPet(); });
    equipBtn->onClick.Listen(*this, [this] { EquipPet(); });
    summonLevelBtn->onClick.Listen(*this, [this, &pets] {
        if (std::optional<int> level = NeedNumber(*summonLevelInput)) pets.CheatSummonPetLevel(*level);
    });
    buildLevelBtn->onClick.Listen(*this, [this, &pets] {
        if (std::optional<int> level = NeedNumber(*buildLevelInput)) pets.CheatBuildPetLevel(*level);
    });
    addAllBtn->onClick.Listen(*this, [&pets] { pets.CheatAddAllPets(); });
}

void CheatPet::AddPet() const {
    PetService& pets = PlayerService::PetService();
    std::optional<int> petId = NeedNumber(*petIdInput);
    if (!petId) return;
    if (std::optional<int> level = levelInput->Number()) pets.SetLevelPet(*petId, *level);
    if (std::optional<int> count = countInput->Number()) pets.AddPet(*petId, *count, true);
}

void CheatPet::EquipPet() const {
    std::optional<int> slot = NeedNumber(*slotInput), petId = NeedNumber(*equipIdInput);
    if (slot && petId) PlayerService::PetService().EquipPet(*slot, *petId);
}
