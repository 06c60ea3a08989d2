#pragma once
#include "engine/particle_view.h"
#include "engine/skeleton_view.h"
#include "engine/tween.h"
#include "ui/label.h"
#include "windows/buttons/base_button_ui.h"
#include "words/resource_types.h"

// The mark for one tap: whether it has raised the grade of the chest.
class ChestStepUI : public Component {
public:
    Part<Object> success, failure, coming;
    Part<Object> next;  // marks the next tap

    void Show(std::optional<bool> isSuccess) {
        success->SetActive(isSuccess == true);
        failure->SetActive(isSuccess == false);
        coming->SetActive(!isSuccess);
    }

    FIELDS(success, failure, coming, next)
};

// The chest of a floor, shown over the mine. Each of the first four taps can raise its grade. The fifth tap
// opens it.
class OpenChestUI : public Component {
public:
    Part<BaseButtonUI> button;
    std::vector<Part<ChestStepUI>> chestCellResultImg;
    Part<SpriteView> gradeImg;
    Part<Label> textRarity, textDetail;
    Part<SkeletonView> chestIcon;
    Part<Object> chestHolder;  // shakes after a tap
    Part<Object> shake;        // marks beside the chest while it shakes
    Part<SpriteView> light;    // in the colour of the grade
    Part<ParticleView> burst;  // plays when the grade rises and when the chest opens

    void Created() override;
    void InitData(std::vector<bool> results, ResourceRarity startGrade, std::string_view chest,
                  std::function<void()> onClickClaimReward);

    FIELDS(button, chestCellResultImg, gradeImg, textRarity, textDetail, chestIcon, chestHolder, shake, light,
           burst)

private:
    Task<> OnTap();
    void Open();
    void UpgradeChest();
    void UpdateCellIndex();
    void ShowGrade();

    std::vector<bool> _results;
    size_t _currentChestCellIndex = 0;  // taps so far
    ResourceRarity _grade = ResourceRarity::common;
    std::function<void()> _onClickClaimReward;
    bool _isShaking = false;
    Tween _shake;
};
