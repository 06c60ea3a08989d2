#include "growth/pets/battle/pet_manager.h"

#include "core/assets/path_service.h"
#include "core/assets/pool_service.h"
#include "growth/pets/pet_service.h"
#include "growth/power/effect_service.h"

namespace {

int GetLevelSkillPet(int petId) {
    std::vector<EffectData> levels =
        PlayerService::EffectService().GetEffectData(EffectType::level_up_skill_pet);
    return PetConstant::PET_SKILL_LEVEL_DEFAULT +
           static_cast<int>(std::ranges::count(levels, petId, &EffectData::effectTargetId));
}

}

// If one pet cannot be created, the others still come.
Task<> PetManager::Initialize(PlayerBridge& hero) {
    for (const PlayerPet* pet : PlayerService::PetService().GetPetsEquipped()) {
        Guarded([&] { SpawnPet(pet->PetId, hero); });
    }
    co_return;
}

void PetManager::SpawnPet(int petId, PlayerBridge& hero) {
    const auto* config = PlayerService::PetService().Config().petsSkillConfigCsv.Find(petId);
    if (!config) return LogHelper::LogErrorFormat("Pet {} has no skill", petId);
    Object& place = hero.GetPetSpawnParent(_allPets.size());
    PetBase& pet = PoolService::Spawn<PetBase>(PoolType::PET, PathService::GetPetPath(petId),
                                               place.WorldPosition(), place);
    pet.GetObject().SetPosition({0, 0});
    pet.GetObject().SetScale(1);
    pet.Initialize(hero, GetLevelSkillPet(petId), *config);
    _allPets.emplace_back(pet);
}

// Pets may have been destroyed together with their hero.
void PetManager::ForEachPet(const std::function<void(PetBase& pet)>& call) const {
    for (const Handle<PetBase>& pet : _allPets) {
        if (pet) call(*pet);
    }
}

void PetManager::HandleOnFight() {
    ForEachPet([](PetBase& pet) {
        pet.ResetTimer();
        pet.ToggleFightStatus(true);
    });
}

void PetManager::ChangeToMove(bool isMove) {
    ChangePetToMove(isMove);
    if (!isMove) RemoveAllPetEffects();
}

void PetManager::StopPet() {
    ForEachPet([](PetBase& pet) { pet.ToggleFightStatus(false); });
}

void PetManager::ChangePetToMove(bool isMove) {
    ForEachPet([isMove](PetBase& pet) { pet.SetAnimMove(isMove); });
}

void PetManager::RemoveAllPetEffects() {
    ForEachPet([](PetBase& pet) { pet.RemoveEffects(); });
}

void PetManager::DeSpawnAllPet() {
    ForEachPet([](PetBase& pet) {
        pet.ToggleFightStatus(false);
        PoolService::Despawn(pet.GetObject());
    });
    _allPets.clear();
}
