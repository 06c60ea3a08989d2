#pragma once
#include "core/time/game_speed.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// What the player sees when he pauses a run, and his way out of it.
class ModalStatCampaign : public ModalView {
public:
    Part<BaseButtonUI> btnExitCampaign;

    Task<> Initialize(const Args& args) override;

    FIELDS(btnExitCampaign)

private:
    GameSpeed::Hold _hold;  // the fight waits
};
