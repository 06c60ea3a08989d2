#pragma once
#include "ui/navigation/window_view.h"
#include "ui/text_field.h"
#include "windows/buttons/base_button_ui.h"

// Where the player types a gift code. Stays open for the next one.
class ModalGiftCode : public ModalView {
public:
    Part<TextField> inputField;
    Part<BaseButtonUI> claimBtn;
    Part<Object> question;
    Part<Object> waiting;  // in its place until the server has answered

    Task<> Initialize(const Args& args) override;
    void Update(float seconds) override;

    FIELDS(inputField, claimBtn, question, waiting)

private:
    Task<> OnClickClaim();
};
