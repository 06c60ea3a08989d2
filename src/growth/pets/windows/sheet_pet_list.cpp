#include "growth/pets/windows/sheet_pet_list.h"

#include "player/tracking/firebase_tracker.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"

Task<> SheetPetList::Initialize(const Args&) {
    quickEquipBtn->onClick.Listen(*this, [] { PlayerService::PetService().QuickEquip(); });
    buildBtn->onClick.Listen(*this, [this] { OnClickBuildBtn(); });
    petGrid->onSelected.Listen(*this, [this](int) {
        UIService::OpenModalAsync(ModalType::modal_pet_detail, Args(petGrid->CurrentPetId()),
                                  {.playAnimation = false})
            .Forget();
    });
    co_return;
}

void SheetPetList::WillEnter(const Args&) {
    buildBtn->GetObject().SetActive(PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::pet_build));
    emptyObj->SetActive(!PlayerService::PetService().HasPet());
    LoadEquippedPets();
    petGrid->LoadOwnedPetsUI(!std::exchange(_isInit, true)).Forget();
}

void SheetPetList::Enabled() {
    WorldMessenger::Listen<EquipPetMessage>(*this, &SheetPetList::ReloadData);
    WorldMessenger::Listen<UnEquipPetMessage>(*this, &SheetPetList::ReloadData);
    WorldMessenger::Listen<UpgradePetMessage>(*this, [this](const UpgradePetMessage& message) {
        petGrid->ReloadPet(message.petId);
        LoadEquippedPets();
    });
    WorldMessenger::Listen<SelectedPetMessage>(
        *this, [this](const SelectedPetMessage& message) { petGrid->Select(message.petIndex); });
    WorldMessenger::Listen<UnlockNewFeatureMessage>(
        *this, [this](const UnlockNewFeatureMessage& message) { OnUnlockNewFeature(message.FeatureType); });
}

void SheetPetList::LoadEquippedPets() const {
    for (const auto& slot : petEquipItemUis) slot->Initialize();
}

void SheetPetList::ReloadData() const {
    LoadEquippedPets();
    petGrid->ReloadData();
}

void SheetPetList::OnUnlockNewFeature(FeatureType feature) const {
    if (feature >= FeatureType::pet_slot_0 && feature <= FeatureType::pet_slot_2) LoadEquippedPets();
    if (feature == FeatureType::pet_build) buildBtn->GetObject().SetActive(true);
}

void SheetPetList::OnClickBuildBtn() const {
    if (petGrid->CurrentPetId() == PetConstant::PET_NONE) return;
    UIService::OpenModalAsync(ModalType::modal_pet_build, Args(petGrid->CurrentPetId())).Forget();
    FirebaseTracker::LogButtonClick(ButtonCategory::PET, ButtonName::PET_BUILD);
}
