#pragma once
#include "windows/buttons/base_button_ui.h"

// For developers: an exploration that costs no energy.
class CheatExplore : public Component {
public:
    Part<BaseButtonUI> playBtn;

    void Created() override;

    FIELDS(playBtn)
};
