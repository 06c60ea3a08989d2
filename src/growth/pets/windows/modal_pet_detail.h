#pragma once
#include "growth/pets/windows/pet_item_ui.h"
#include "growth/pets/windows/pet_preview_ui.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/widgets/multiple_resources_text_ui.h"

// One of the player's pets, to be sent to battle and levelled, with all others in a strip below.
class ModalPetDetail : public ModalView {
public:
    Part<PetPreviewUI> petPreview;
    Part<PetGridUI> petGrid;
    Part<Button> deployBtn;
    Part<Button> unDeployBtn;
    Part<BaseButtonUI> upgradeBtn;
    Part<BaseButtonUI> btnUpgradeDisable;  // grey, in the place of the other
    Part<Label> txtUpgrade;                // on that one
    // The offer to rise several levels at once: it lies over everything until it is taken or tapped away.
    Part<Button> btnBgMaxUpgrade;
    Part<Button> maxUpgradeBtn;
    Part<Label> txtUpToLevel;
    Part<MultipleResourcesTextUI> txtMultipleRes;  // copies of the pet, and pet food
    Part<SpriteView> imgMiniIconPet;

    Task<> Initialize(const Args& args) override;

    FIELDS(petPreview, petGrid, deployBtn, unDeployBtn, upgradeBtn, btnUpgradeDisable, txtUpgrade,
           btnBgMaxUpgrade, maxUpgradeBtn, txtUpToLevel, txtMultipleRes, imgMiniIconPet)

private:
    void ListenToButtons();
    void LoadPetDetail();
    void UpdateDeployState();
    void UpdateButtonUpgrade();
    void Deploy();
    void OnClickUpgradeBtn();
    void UpgradePet(bool isMaxUpgrade);
    void SayWhatIsMissing();
    void ShowBtnMaxUpgrade(bool isShown);
    bool IsShowingMaxUpgrade() const { return maxUpgradeBtn->GetObject().IsActiveSelf(); }
};
