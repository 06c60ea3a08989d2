#include "growth/pets/windows/pet_showcase_ui.h"

#include "core/assets/asset_loader_service.h"
#include "core/assets/load_sprite_service.h"
#include "growth/pets/pet_service.h"

void PetShowcaseUI::ShowPet(int petId) {
    AssetLoaderService::LoadSkeletonDataAssetPet(petId, *petSkeleton);
    float higher = PlayerService::PetService().Config().petsCommonConfig.Get(petId).previewPos;
    petRect->position = {_initPos.x, _initPos.y + higher};
}

void PetShowcaseUI::ShowRarity(GearRarity rarity) {
    if (imgEffect) imgEffect->sprite = LoadSpriteService::LoadPetBgEffect(rarity);
}
