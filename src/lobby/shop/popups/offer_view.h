#pragma once
#include "ui/button.h"
#include "ui/navigation/window_view.h"
#include "windows/widgets/time_remain_ui.h"

// A window that offers something over the main screen. If it has a timer, it closes at the end of the time.
class OfferView : public ActivityView {
public:
    Part<Button> closeBtn;
    OptionalPart<TimeRemainUI> timeRemainUI;

    std::function<void()> OnClickClose;  // called once after closing; can be the window's first argument

    Task<> Initialize(const Args& args) override;
    void DidEnter(const Args& args) override;
    void Cleanup() override;
    bool GoBack() override;

    FIELDS(closeBtn, timeRemainUI)

protected:
    virtual TimeSpan GetTimeLeft() const { return {}; }
    void Close(bool playAnimation = true) const;
};
