#pragma once
#include "ui/arrangers.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/service/dialog_data.h"

// Asks the player to confirm something, and reports the choice when the window has closed. Only the yes
// button means "yes". Warnings use the same class with another layout.
class ModalPopUpConfirm : public ModalView {
public:
    Part<BaseButtonUI> buttonYes;
    Part<BaseButtonUI> buttonNo;
    Part<Label> title;
    Part<Label> content;
    OptionalPart<LineArranger> horizontalLayoutGroup;  // the row of the two buttons

    Task<> Initialize(const Args& args) override;
    void DidPopExit(const Args& args) override;

    FIELDS(buttonYes, buttonNo, title, content, horizontalLayoutGroup)

private:
    void SetData();
    void OnClickYes();
    void OnClickNo();

    ModalConfirmData _data;
    bool _onClickYes = false;
};
