#pragma once
#include "windows/buttons/base_button_ui.h"
#include "windows/widgets/time_remain_ui.h"

// A button with a countdown.
class ButtonTimeUI : public BaseButtonUI {
public:
    Part<TimeRemainUI> remainUI;

    TimeRemainUI& GetTimeRemainUI() const { return *remainUI; }
    // Starts the countdown, or changes the running one.
    void SetData(TimeSpan timeRemain, std::function<void()> onFinish, bool showDay, bool showTimeEvent,
                 TimeRemainUI::CountDownAction onCountDown = {}, std::string title = {}) {
        auto setData = remainUI->IsCounting() ? &TimeRemainUI::UpdateData : &TimeRemainUI::SetData;
        (*remainUI.*setData)(timeRemain, std::move(onFinish), showDay, showTimeEvent, std::move(onCountDown),
                             std::move(title));
    }

    FIELDS_BEYOND(BaseButtonUI, remainUI)
};
