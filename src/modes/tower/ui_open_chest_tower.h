#pragma once
#include "engine/skeleton_view.h"
#include "engine/tween.h"
#include "ui/label.h"
#include "windows/buttons/base_button_ui.h"

// The chest of a cleared level, over the tower. It waits there until it is claimed.
class UIOpenChestTower : public Component {
public:
    Part<Label> txtTower;
    Part<SkeletonView> skeletonChest;
    std::string animOpen, animOpenLoop;
    Part<BaseButtonUI> btnClaim, btnClose;

    void Created() override;
    void FillData(std::function<void()> chestOpenDone);  // shows it
    bool GoBack();                                       // true while it is there

    FIELDS(txtTower, skeletonChest, animOpen, animOpenLoop, btnClaim, btnClose)

private:
    void ShowAnimOpenChest();
    void OnCloseClicked();

    std::function<void()> _openChestDone;
    Tween _leave;
};
