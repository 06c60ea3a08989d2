#pragma once
#include "core/time/game_speed.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// Shows how fast the battle runs; a tap changes it.
class ButtonSpeedUI : public Component {
public:
    std::vector<Part<Object>> speedsObj;  // a sign for each speed
    Part<BaseButtonUI> btnSpeed;

    void Created() override;

    FIELDS(speedsObj, btnSpeed)

private:
    void ReloadData();
};

// Faster battles for who has none. The fight waits behind it.
class ModalX2PackUI : public ModalView {
public:
    Part<BaseButtonUI> x2SpeedFree;
    Part<UiRect> x2SpeedFreePos;  // where a hand can point
    Part<UiRect> posBtnFree;

    Task<> Initialize(const Args& args) override;

    FIELDS(x2SpeedFree, x2SpeedFreePos, posBtnFree)

private:
    GameSpeed::Hold _hold;
};
