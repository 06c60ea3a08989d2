#pragma once
#include "windows/buttons/base_button_ui.h"

// Swings now and then to be noticed.
class RerollButtonUI : public BaseButtonUI {
public:
    void ShowAnim();
    void HideAnim();

    FIELDS_BEYOND(BaseButtonUI, rotStat, rotEnd, numberLoop, timeDelay, timeRot)

private:
    float rotStat = -6;  // degrees
    float rotEnd = 6;
    int numberLoop = 6;   // there and back is two
    float timeDelay = 2;  // seconds of rest
    float timeRot = 0.1f;

    Tween _tweenAnim;
};
