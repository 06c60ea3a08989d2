#pragma once
#include "modes/waves/screen_waves.h"

class ScreenDungeon : public ScreenWaves {
public:
    Part<Label> txtWave;

    Task<> Initialize(const Args& args) override;
    void OnNewWay();  // shows the present wave

    FIELDS_BEYOND(ScreenWaves, txtWave)
};
