#pragma once
#include "ui/progress_bar.h"

// The bar of the boss on the battle screen.
class BossHealthBar : public Component {
public:
    Part<ProgressBar> slider;

    void Init() { slider->SetValue(1); }
    void OnHealthChange(float value);

    FIELDS(slider)
};
