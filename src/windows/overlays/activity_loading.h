#pragma once
#include "ui/navigation/window_view.h"

// Makes the player wait for something outside of the game, like a store. The sign only appears if that takes
// some time.
class ActivityLoading : public ActivityView {
public:
    bool GoBack() override { return true; }
};
