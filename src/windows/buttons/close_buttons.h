#pragma once
#include "windows/buttons/base_button_ui.h"
#include "windows/service/window_types.h"

// Closes the modal that contains it.
class CloseModalButtonUI : public BaseButtonUI {
public:
    FIELDS_BEYOND(BaseButtonUI, _playAnimClose)

protected:
    void Press() override;

private:
    bool _playAnimClose = true;
};

// Hides an activity of the layer "Activities".
class CloseActivityButtonUI : public BaseButtonUI {
public:
    FIELDS_BEYOND(BaseButtonUI, _playAnimClose, _activityType)

protected:
    void Press() override;

private:
    bool _playAnimClose = true;
    ActivityType _activityType = ActivityType::activity_loading;
};
