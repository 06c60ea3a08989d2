#pragma once
#include "windows/buttons/base_button_ui.h"

// Swings from time to time, so that players notice it.
class RerollButtonUI : public BaseButtonUI {
public:
    void ShowAnim();
    void HideAnim();

    FIELDS_BEYOND(BaseButtonUI, rotStat, rotEnd, numberLoop, timeDelay, timeRot)

private:
    float rotStat = -6;  // degrees
    float rotEnd = 6;
    int numberLoop = 6;   // there and back counts as two
    float timeDelay = 2;  // seconds of rest
    float timeRot = 0.1f;

    Tween _tweenAnim;
};
