#pragma once
#include "engine/skeleton_view.h"
#include "engine/tween.h"
#include "ui/label.h"
#include "windows/buttons/base_button_ui.h"

// Shows the chest of a cleared level over the tower. It appears each time until the player has opened it.
class UIOpenChestTower : public Component {
public:
    Part<Label> txtTower;
    Part<SkeletonView> skeletonChest;
    std::string animOpen, animOpenLoop;
    Part<BaseButtonUI> btnClaim, btnClose;

    void Created() override;
    void FillData(std::function<void()> chestOpenDone);  // shows the chest
    bool GoBack();                                       // true while the chest is shown

    FIELDS(txtTower, skeletonChest, animOpen, animOpenLoop, btnClaim, btnClose)

private:
    void ShowAnimOpenChest();
    void OnCloseClicked();

    std::function<void()> _openChestDone;
    Tween _leave;
};
