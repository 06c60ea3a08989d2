#pragma once
#include "growth/pets/pet_service.h"
#include "growth/pets/windows/pet_showcase_ui.h"
#include "ui/button.h"
#include "ui/label.h"
#include "ui/navigation/window_view.h"
#include "ui/progress_bar.h"

// A slot for a trait of the pet.
class PetSpiritItemUI : public Component {
public:
    int slotId = 0;
    Part<SpriteView> icon;
    Part<SpriteView> imgBg;
    Part<Label> valueTxt;
    Part<Object> lockObj;
    Part<Button> viewBtn;

    void Created() override;
    // Without a trait, the slot looks empty or locked.
    void InitView(const PlayerPetTrait* trait, bool isSlotUnlocked);

    FIELDS(slotId, icon, imgBg, valueTxt, lockObj, viewBtn)

private:
    void OnClick() const;

    std::optional<PlayerPetTrait> _trait;
    bool _isSlotUnlocked = false;
};

class PetLevelBonusNodeItem : public Component {
public:
    Part<Label> nodeLevelText;
    Part<Object> visitedObj;

    void SetText(int level) { nodeLevelText->SetText(std::to_string(level)); }
    void Visit(bool isVisited) { visitedObj->SetActive(isVisited); }

    FIELDS(nodeLevelText, visitedObj)
};

// The progress to the pet's next bonus. The bar covers twenty levels.
class PetUpgradeEffectUI : public Component {
public:
    Part<ProgressBar> slider;
    std::vector<Part<PetLevelBonusNodeItem>> nodes;
    Part<Label> effectBonusTxt;

    void UpdateUI(int petId);

    FIELDS(slider, nodes, effectBonusTxt)
};

// Everything about one pet: its picture, stats, skill, traits and next bonus.
class PetPreviewUI : public Component {
public:
    Part<Label> petName;
    Part<Label> petRarity;
    Part<Label> petLevelTxt;
    Part<Label> attackTxt;
    Part<Label> healthTxt;
    Part<Label> nextAttackTxt;
    Part<Label> nextHealthTxt;
    Part<Label> skillDescriptionTxt;
    Part<PetUpgradeEffectUI> petUpgradeEffectUI;
    std::vector<Part<PetSpiritItemUI>> petSpiritItemUis;
    Part<PetShowcaseUI> petShowcase;
    Part<Button> btnSkillInfo;
    Part<Button> btnUpgradeEffectInfo;
    OptionalPart<Button> btnBuild;
    std::vector<Part<SpriteView>> imgDecorDiamonds;
    std::vector<Part<SpriteView>> imgDecorLines;
    Part<SpriteView> imgBgName;
    Part<Object> goBuildGroup;

    void Created() override;
    void InitView(int petId);
    void UpdateLevel();
    void UpdateSkillDescription();

    FIELDS(petName, petRarity, petLevelTxt, attackTxt, healthTxt, nextAttackTxt, nextHealthTxt,
           skillDescriptionTxt, petUpgradeEffectUI, petSpiritItemUis, petShowcase, btnSkillInfo,
           btnUpgradeEffectInfo, btnBuild, imgDecorDiamonds, imgDecorLines, imgBgName, goBuildGroup)

private:
    void UpdateTraits();
    void UpdateRarity();

    int _currentPetId = PetConstant::PET_NONE;
};

// The details of any pet, owned or not.
class ModalPetPreview : public ModalView {
public:
    Part<PetPreviewUI> petPreview;
    Part<SpriteView> imgTitle;

    Task<> Initialize(const Args& args) override;

    FIELDS(petPreview, imgTitle)
};
