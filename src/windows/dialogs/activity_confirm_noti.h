#pragma once
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// A question over everything that is open. A yes is reported at once, anything else once the overlay has
// gone.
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
    bool _isBackNo = false;  // where no can be said, unless it costs something: then it must be pressed
};
