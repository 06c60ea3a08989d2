#pragma once
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// A question above all open windows. A "yes" is reported at once, a "no" when the window has closed.
class ActivityConfirmNoti : public ActivityView {
public:
    Part<BaseButtonUI> confirmBtn;
    Part<BaseButtonUI> noBtn;
    Part<Label> txtTitle;

    Task<> Initialize(const Args& args) override;
    void DidExit(const Args& args) override;
    bool GoBack() override;

    FIELDS(confirmBtn, noBtn, txtTitle)

private:
    void OnConfirm();
    void OnClose();

    std::function<void(bool isConfirmed)> _onClick;
    bool _isConfirm = false;
    bool _isBackNo = false;  // the back key means "no"
};
