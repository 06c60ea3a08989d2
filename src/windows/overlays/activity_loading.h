#pragma once
#include "ui/navigation/window_view.h"

// Keeps the player waiting for somebody outside, like a store. Its sign comes only when that takes a while.
class ActivityLoading : public ActivityView {
public:
    bool GoBack() override { return true; }
};
