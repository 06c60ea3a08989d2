#pragma once
#include "ui/button.h"
#include "ui/navigation/window_view.h"
#include "windows/widgets/time_remain_ui.h"

// An offer over the main screen, perhaps only for a while.
class OfferView : public ActivityView {
public:
    Part<Button> closeBtn;
    OptionalPart<TimeRemainUI> timeRemainUI;

    std::function<void()> OnClickClose;  // once it has closed, however; also the window's first argument

    Task<> Initialize(const Args& args) override;
    void DidEnter(const Args& args) override;
    void Cleanup() override;
    bool GoBack() override;

    FIELDS(closeBtn, timeRemainUI)

protected:
    virtual TimeSpan GetTimeLeft() const { return {}; }
    void Close(bool playAnimation = true) const;
};
