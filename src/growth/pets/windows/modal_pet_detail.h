#pragma once
#include "growth/pets/windows/pet_item_ui.h"
#include "growth/pets/windows/pet_preview_ui.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/widgets/multiple_resources_text_ui.h"

// The details of an owned pet, where it can be equipped and upgraded. All other pets are in a strip below.
class ModalPetDetail : public ModalView {
public:
    Part<PetPreviewUI> petPreview;
    Part<PetGridUI> petGrid;
    Part<Button> deployBtn;
    Part<Button> unDeployBtn;
    Part<BaseButtonUI> upgradeBtn;
    Part<BaseButtonUI> btnUpgradeDisable;  // grey; replaces `upgradeBtn`
    Part<Label> txtUpgrade;                // on the grey button
    // The offer to upgrade several levels at once. It covers the window until the player accepts it or taps
    // beside it.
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
