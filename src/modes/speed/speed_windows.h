#pragma once
#include "core/time/game_speed.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// Shows the speed of the battle; a tap changes it.
class ButtonSpeedUI : public Component {
public:
    std::vector<Part<Object>> speedsObj;  // one sign for each speed, X1 first
    Part<BaseButtonUI> btnSpeed;

    void Created() override;

    FIELDS(speedsObj, btnSpeed)

private:
    void ReloadData();
};

// Offers faster battles to players who own none. The fight is paused while the window is open.
class ModalX2PackUI : public ModalView {
public:
    Part<BaseButtonUI> x2SpeedFree;
    Part<UiRect> x2SpeedFreePos;  // target for a tutorial's hand
    Part<UiRect> posBtnFree;

    Task<> Initialize(const Args& args) override;

    FIELDS(x2SpeedFree, x2SpeedFreePos, posBtnFree)

private:
    GameSpeed::Hold _hold;
};
