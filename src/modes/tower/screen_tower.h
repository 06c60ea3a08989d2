#pragma once
#include "modes/tower/auto_play_toggle_ui.h"
#include "modes/waves/screen_waves.h"

class ScreenTower : public ScreenWaves {
public:
    Part<Label> txtLevel, txtFloor;
    Part<AutoPlayToggleUI> btnAutoNextBattle;

    Task<> Initialize(const Args& args) override;
    void FillDataTower();  // shows the present floor

    FIELDS_BEYOND(ScreenWaves, txtLevel, txtFloor, btnAutoNextBattle)
};
