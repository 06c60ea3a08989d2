#include "growth/pets/windows/modal_pet_detail.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "economy/money/money_service.h"
#include "growth/pets/windows/sheet_pet_list.h"
#include "windows/service/ui_service.h"

Task<> ModalPetDetail::Initialize(const Args& args) {
    auto [petId] = args.Read<int>();
    ShowBtnMaxUpgrade(false);
    petGrid->LoadOwnedPetsUI(false).Forget();
    if (!petGrid->SelectPet(petId)) co_return;
    ListenToButtons();
    LoadPetDetail();
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == MoneyType::pet_food) UpdateButtonUpgrade();
    });
}

void ModalPetDetail::ListenToButtons() {
    petGrid->onSelected.Listen(*this, [this](int index) {
        ShowBtnMaxUpgrade(false);
        LoadPetDetail();
        WorldMessenger::Pub(SelectedPetMessage{index});
    });
    deployBtn->onClick.Listen(*this, [this] { Deploy(); });
    unDeployBtn->onClick.Listen(*this, [this] {
        PetService& pets = PlayerService::PetService();
        int petId = petGrid->CurrentPetId();
        if (pets.IsEquipped(petId)) pets.UnEquipPet(pets.GetSlotOfPet(petId), petId);
        UpdateDeployState();
    });
    upgradeBtn->onClick.Listen(*this, [this] { OnClickUpgradeBtn(); });
    btnUpgradeDisable->onClick.Listen(*this, [this] { SayWhatIsMissing(); });
    btnBgMaxUpgrade->onClick.Listen(*this, [this] { ShowBtnMaxUpgrade(false); });
    maxUpgradeBtn->onClick.Listen(*this, [this] {
        UpgradePet(true);
        ShowBtnMaxUpgrade(false);
    });
}

void ModalPetDetail::LoadPetDetail() {
    int petId = petGrid->CurrentPetId();
    imgMiniIconPet->sprite = LoadSpriteService::LoadMiniPetIcon(petId);
    UpdateDeployState();
    UpdateButtonUpgrade();
    petPreview->InitView(petId);
}

void ModalPetDetail::UpdateDeployState() {
    bool isEquipped = PlayerService::PetService().IsEquipped(petGrid->CurrentPetId());
    deployBtn->GetObject().SetActive(!isEquipped);
    unDeployBtn->GetObject().SetActive(isEquipped);
    petGrid->ReloadData();
}

void ModalPetDetail::UpdateButtonUpgrade() {
    const PetService& pets = PlayerService::PetService();
    int petId = petGrid->CurrentPetId();
    const PlayerPet* pet = pets.GetPetOwned(petId);
    if (!pet) return;
    bool isMax = pets.IsPetMaxLevel(petId), canUpgrade = pets.CanUpgrade(petId);
    upgradeBtn->GetObject().SetActive(canUpgrade);
    btnUpgradeDisable->GetObject().SetActive(!canUpgrade);
    txtUpgrade->SetText(Localized(isMax ? LocalizeConstant::MAX : LocalizeConstant::UPGRADE));
    txtMultipleRes->GetObject().SetActive(!isMax);
    if (isMax) return;
    const PetLevelConfigCsv& cost = pets.GetUpgradeConfigCsv(petId, pet->PetLevel);
    txtMultipleRes->SetTextItem(0, pet->Number, cost.fragmentRequire);
    txtMultipleRes->SetTextItem(1, PlayerService::MoneyService().GetMoney(MoneyType::pet_food),
                                cost.petFoodRequire);
}

void ModalPetDetail::Deploy() {
    PetService& pets = PlayerService::PetService();
    int slot = pets.GetEmptyPetSlot();
    pets.EquipPet(slot < 0 ? pets.GetWeakestEquippedPetSlot() : slot, petGrid->CurrentPetId());
    UpdateDeployState();
}

void ModalPetDetail::OnClickUpgradeBtn() {
    const PetService& pets = PlayerService::PetService();
    int petId = petGrid->CurrentPetId();
    if (!IsShowingMaxUpgrade() && pets.CanMultipleUpgrade(petId)) {
        txtUpToLevel->SetText(Localized(LocalizeConstant::LV_X, pets.GetLevelCanUpgradeTo(petId)));
        return ShowBtnMaxUpgrade(true);
    }
    UpgradePet(false);
    if (!pets.CanMultipleUpgrade(petId)) ShowBtnMaxUpgrade(false);
}

void ModalPetDetail::UpgradePet(bool isMaxUpgrade) {
    PlayerService::PetService().UpgradePet(petGrid->CurrentPetId(), isMaxUpgrade);
    petPreview->UpdateLevel();
    petPreview->UpdateSkillDescription();
    UpdateButtonUpgrade();
    petGrid->ReloadPet(petGrid->CurrentPetId());
}

void ModalPetDetail::SayWhatIsMissing() {
    const PetService& pets = PlayerService::PetService();
    int petId = petGrid->CurrentPetId();
    bool lackPetFood, lackDuplicate;
    pets.CanUpgrade(petId, lackPetFood, lackDuplicate);
    if (lackPetFood) return UIService::OpenActivityNotEnoughResource(MoneyType::pet_food);
    std::string_view key =
        pets.IsPetMaxLevel(petId) ? LocalizeConstant::PET_MAX_UPGRADE : "not_enough_resources";
    UIService::ShowRefusal(Localized(key), btnUpgradeDisable->GetObject().Find<UiRect>());
}

void ModalPetDetail::ShowBtnMaxUpgrade(bool isShown) {
    btnBgMaxUpgrade->GetObject().SetActive(isShown);
    maxUpgradeBtn->GetObject().SetActive(isShown);
}
