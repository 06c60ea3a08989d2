#pragma once
#include "growth/pets/pet_service.h"
#include "growth/pets/windows/pet_showcase_ui.h"
#include "ui/button.h"
#include "ui/label.h"
#include "ui/navigation/window_view.h"
#include "ui/progress_bar.h"
#include "windows/widgets/multiple_resources_text_ui.h"

// A trait of a pet. A tap locks or unlocks it. Locked traits stay when the others are rolled again.
class PetTraitItemUI : public Component {
public:
    int slotId = 0;
    Part<SpriteView> imgRarity;
    Part<SpriteView> imgTraitIcon;
    Part<SpriteView> imgLock;
    Part<SpriteView> imgBgRarity;
    Part<Button> btnInteractItem;
    Part<Label> txtSkillDes;
    Part<Label> txtUnlockLevel;
    Part<Object> goLock;    // shown without a trait
    Part<Object> goUnlock;  // shown with a trait
    Part<Object> goLocked;  // the lock of a slot that is not unlocked yet
    Part<Object> goNew;

    void Created() override;
    void Init(int petId, const PlayerPetTrait* trait, bool canLock);

    FIELDS(slotId, imgRarity, imgTraitIcon, imgLock, imgBgRarity, btnInteractItem, txtSkillDes,
           txtUnlockLevel, goLock, goUnlock, goLocked, goNew)

private:
    void UpdateItem();
    void UpdateLockTraitStatus();
    void LockUnlockTrait();

    std::optional<PlayerPetTrait> _currentTrait;
    int _petId = PetConstant::PET_NONE;
    bool _canLock = false;
};

// Rolls new traits for a pet. The old traits count until the player accepts the new ones.
class ModalPetBuild : public ModalView {
public:
    Part<SpriteView> imgRarityTitle;
    std::vector<Part<SpriteView>> imgDiamonds;
    std::vector<Part<PetTraitItemUI>> petTraitItemUis;
    Part<Button> btnNextPet;
    Part<Button> btnPreviousPet;
    Part<Button> btnBuildInfo;
    Part<Button> btnReRoll;
    Part<Button> btnConfirm;
    Part<Button> btnShowStats;
    Part<ProgressBar> buildProgress;
    Part<Label> txtBuildLevel;
    Part<Label> txtPetRarity;
    Part<Label> txtPetName;
    Part<Label> txtAddPower;
    Part<Label> txtProgress;
    Part<Label> txtShowStats;
    Part<PetShowcaseUI> petShowCase;
    Part<MultipleResourcesTextUI> txtMultipleResources;  // spirit stones, ever stones

    Task<> Initialize(const Args& args) override;

    FIELDS(imgRarityTitle, imgDiamonds, petTraitItemUis, btnNextPet, btnPreviousPet, btnBuildInfo, btnReRoll,
           btnConfirm, btnShowStats, buildProgress, txtBuildLevel, txtPetRarity, txtPetName, txtAddPower,
           txtProgress, txtShowStats, petShowCase, txtMultipleResources)

private:
    void ListenToButtons();
    void InitPetBuild(int petId);
    void InitPetTrait(int petId);
    void InitPetUI();
    void UpdateTrait();
    void UpdatePower() const;
    void UpdateShowStats() const;
    void UpdateBuildCost() const;
    void UpdateBuildProgress(bool showAnim) const;
    Task<> ReRoll();
    void Confirm();

    int _petId = PetConstant::PET_NONE;
    bool _hasNewTrait = false;
    bool _isShowingNewTrait = false;
    bool _isRolling = false;
};

// The chance of one rarity, now and at the next build level.
class RateItemUI : public Component {
public:
    Part<Label> txtRateCurrentLevel;
    Part<Label> txtRateNextLevel;
    Part<Object> goArrow;

    FIELDS(txtRateCurrentLevel, txtRateNextLevel, goArrow)
};

class ModalPetBuildRateInfo : public ModalView {
public:
    std::vector<Part<RateItemUI>> txtRates;
    Part<Object> goArrow;
    Part<Label> txtCurrentLevel;
    Part<Label> txtNextLevel;

    Task<> Initialize(const Args& args) override;

    FIELDS(txtRates, goArrow, txtCurrentLevel, txtNextLevel)
};
