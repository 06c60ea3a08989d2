#pragma once
#include "ui/navigation/window_view.h"

// Swallows every touch while its background is shown.
class ActivityStopTouchScreen : public ActivityView {
public:
    Part<Object> background;

    bool GoBack() override { return background->IsActiveSelf(); }
    void SetCanTouchScreen(bool canTouch) { background->SetActive(!canTouch); }

    FIELDS(background)
};
