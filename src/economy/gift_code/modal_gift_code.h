#pragma once
#include "ui/navigation/window_view.h"
#include "ui/text_field.h"
#include "windows/buttons/base_button_ui.h"

// The window to enter a gift code. It stays open for the next one.
class ModalGiftCode : public ModalView {
public:
    Part<TextField> inputField;
    Part<BaseButtonUI> claimBtn;
    Part<Object> question;
    Part<Object> waiting;  // replaces `question` until the server has answered

    Task<> Initialize(const Args& args) override;
    void Update(float seconds) override;

    FIELDS(inputField, claimBtn, question, waiting)

private:
    Task<> OnClickClaim();
};
