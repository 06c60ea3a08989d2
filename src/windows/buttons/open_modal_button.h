#pragma once
#include "windows/buttons/base_button_ui.h"
#include "windows/service/window_types.h"

// Opens a modal. The button is hidden if the game does not have this window.
class OpenModalButton : public BaseButtonUI {
public:
    explicit OpenModalButton(ModalType type = ModalType::modal_cheat) : modalType(type) {}

    void Enabled() override;

    FIELDS_BEYOND(BaseButtonUI, modalType)

protected:
    void Press() override;

private:
    ModalType modalType;
};

// Opens the developer panel.
class CheatButton : public OpenModalButton {
public:
    CheatButton() : OpenModalButton(ModalType::modal_cheat) {}
};
