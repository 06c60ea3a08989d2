#include "app/developer/cheat_pet.h"

#include "app/developer/enum_options.h"
#include "growth/pets/pet_service.h"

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
