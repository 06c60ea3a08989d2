#pragma once
#include "core/time/game_speed.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// Behind the pause button of a battle: the hero's numbers, the switches of the sound, and the way out.
class PauseWindow : public ModalView {
public:
    Part<BaseButtonUI> btnSound;
    Part<BaseButtonUI> btnMusic;
    Part<BaseButtonUI> btnVibrate;

    void Created() override;

    FIELDS(btnSound, btnMusic, btnVibrate)

protected:
    // Asks first.
    void BindQuit(BaseButtonUI& button);
    virtual void Quit() = 0;

private:
    template <class IsOn, class Change>
    void BindSwitch(BaseButtonUI& button, IsOn isOn, Change change);

    GameSpeed::Hold _hold;  // the fight waits
};
