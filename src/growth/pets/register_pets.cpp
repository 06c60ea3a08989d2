#include "economy/rewards/resource_routes.h"
#include "engine/tables.h"
#include "growth/pets/pet_service.h"
#include "growth/pets/pet_unlock_conditions.h"
#include "growth/pets/windows/modal_pet_build.h"
#include "growth/pets/windows/modal_pet_detail.h"
#include "growth/pets/windows/pet_effect_lists.h"
#include "growth/pets/windows/pet_summon_results.h"
#include "growth/pets/windows/sheet_pet_list.h"
#include "growth/pets/windows/sheet_pet_summon.h"
#include "growth/power/effect_service.h"
#include "player/badges/notification_service.h"
#include "player/unlock/unlock_feature_service.h"
#include "words/feature_calls.h"

namespace {

void JoinBadge(NotificationType type, bool (PetService::*isShown)() const) {
    NotificationService::Join(type, [isShown] {
        return PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::pet) &&
               (PlayerService::PetService().*isShown)();
    });
}

void RegisterWindows(ComponentTypes& types) {
    types.Register<PetItemUI, PetGridUI, PetShowcaseUI, PetEquipItemUI, ModalPetUI, SheetPetList>();
    types.Register<PetSummonButton, SheetPetSummon, ModalPetSummonRateInfo>();
    types.Register<ModalShowHighestPetSummon, ModalShowSummonPetRewards>();
    types.Register<PetSpiritItemUI, PetLevelBonusNodeItem, PetUpgradeEffectUI, PetPreviewUI,
                   ModalPetPreview>();
    types.Register<ModalPetDetail, PetEffectItem, ModalPetBattleSkill, ModalPetUpgradeEffect>();
    types.Register<PetTraitItemUI, ModalPetBuild, RateItemUI, ModalPetBuildRateInfo>();
}

}

void RegisterPets() {
    Single<Tables>().Register<PetConfigData>();
    PlayerSaveLoadService::Join(PetCollection);
    PlayerService::Join("PetService", PlayerServiceSteps::Of<PetService>());
    PlayerService::EffectService().Join(EffectSource::Pets,
                                        [] { return PlayerService::PetService().GetEffectBuff(); });
    UnlockConditionHelper::Join<PetSummonUnlockCondition>();
    UnlockConditionHelper::Join<PetBuildUnlockCondition>();
    ResourceRoutes::Join(
        ResourceType::pet,
        {.Add =
             [](const ResourceItem& pet) { PlayerService::PetService().AddPet(pet.Id, pet.Quantity, true); },
         .Knows =
             [](const ResourceItem& pet) {
                 return Single<Tables>().Load<PetConfigData>().petsCommonConfig.Find(pet.Id) != nullptr;
             }});
    JoinBadge(NotificationType::PET_LIST, &PetService::CanShowPetListNotification);
    JoinBadge(NotificationType::PET_SUMMON, &PetService::CanShowSummonNotification);

    FeatureCalls& calls = Single<FeatureCalls>();
    calls.GetRandomPetByRarity = [](ResourceRarity rarity, int quantity) {
        return PlayerService::PetService().GetRandomPetByRarity(rarity, quantity);
    };
    calls.GetRarityPet = [](int petId) { return PlayerService::PetService().GetPetRarity(petId); };
    RegisterWindows(Single<ComponentTypes>());
}
