#pragma once
#include "core/time/game_speed.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// The base class of the windows behind a battle's pause button. It pauses the fight, switches sound, music
// and vibration, and leads out of the battle.
class PauseWindow : public ModalView {
public:
    Part<BaseButtonUI> btnSound;
    Part<BaseButtonUI> btnMusic;
    Part<BaseButtonUI> btnVibrate;

    void Created() override;

    FIELDS(btnSound, btnMusic, btnVibrate)

protected:
    // The button calls Quit() after the player has confirmed.
    void BindQuit(BaseButtonUI& button);
    virtual void Quit() = 0;

private:
    template <class IsOn, class Change>
    void BindSwitch(BaseButtonUI& button, IsOn isOn, Change change);

    GameSpeed::Hold _hold;  // pauses the fight while the window is open
};
