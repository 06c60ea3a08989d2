#pragma once

// A screen or modal that answers the player's way back by itself: true when it goes no further.
class WayBack {
public:
    virtual ~WayBack() = default;
    virtual bool GoBack() = 0;
};
