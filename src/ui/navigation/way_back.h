#pragma once

// A screen or modal that handles the back key itself. GoBack() returns true if nothing else has to react.
class WayBack {
public:
    virtual ~WayBack() = default;
    virtual bool GoBack() = 0;
};
