#pragma once
#include "ui/navigation/window_view.h"

// Blocks all touches while its background is visible.
class ActivityStopTouchScreen : public ActivityView {
public:
    Part<Object> background;

    bool GoBack() override { return background->IsActiveSelf(); }
    void SetCanTouchScreen(bool canTouch) { background->SetActive(!canTouch); }

    FIELDS(background)
};
