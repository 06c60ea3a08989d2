#include "growth/pets/windows/pet_equip_item_ui.h"

#include "core/text/localize_service.h"
#include "growth/pets/pet_service.h"
#include "windows/service/ui_service.h"

void PetEquipItemUI::Created() {
    _arrow = imgUpgradeable->GetObject().Find<UiRect>();
    _arrowHeight = _arrow->position.y;
    btnPet->onClick.Listen(*this, [this] { OnClick(); });
}

void PetEquipItemUI::Initialize() {
    const PetService& pets = PlayerService::PetService();
    _petId = pets.GetIdPetEquipped(slotId);
    _isUnlocked = PetService::HasOpenSlot(slotId);
    bool hasPet = _isUnlocked && _petId >= 0;
    lockObj->SetActive(!_isUnlocked);
    plusObj->SetActive(_isUnlocked && !hasPet);
    pet->GetObject().SetActive(hasPet);
    ground->SetSprite(_isUnlocked ? "ui/pedestal_gold" : "ui/pedestal_grey");
    if (hasPet) pet->ShowPet(_petId);
    ShowArrow(hasPet && pets.CanShowPetNotify(_petId));
}

void PetEquipItemUI::ShowArrow(bool isShown) {
    constexpr float height = 100, duration = 1.2f, pause = 0.5f;
    _moveSequence.Kill();
    imgUpgradeable->GetObject().SetActive(isShown);
    if (!isShown) return;
    auto move = [this](float part) {
        _arrow->position.y = _arrowHeight + height * ApplyEase(Ease::out_sine, part);
        imgUpgradeable->color.a = 1 - ApplyEase(Ease::in_cubic, part);
    };
    Sequence sequence(Life());
    sequence.Append(TweenValue(Life(), 0.0f, 1.0f, duration, move).SetEase(Ease::linear));
    sequence.AppendInterval(pause);
    _moveSequence = sequence.Whole().SetLoops(-1);
}

void PetEquipItemUI::OnClick() const {
    if (!_isUnlocked) {
        UIService::ShowToastNotification(
            Localized(LocalizeConstant::UNLOCK_AT_LV_SUMMON_PET, PetService::GetLevelToUnlockSlot(slotId)),
            btnPet->GetObject().Find<UiRect>());
    } else if (_petId > 0) {
        UIService::OpenModalAsync(ModalType::modal_pet_detail, Args(_petId)).Forget();
    }
}
