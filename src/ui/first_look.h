#pragma once
#include "engine/delay.h"
#include "ui/touch.h"

// Lies over a window that comes by itself. Until the player can have seen it, his taps are meant for what was
// there before, and must not send it away.
class FirstLook : public TouchTarget {
public:
    float seconds = 0.5f;

    void Enabled() override {
        Single<Delays>().After(*this, seconds, [this] { GetObject().SetActive(false); }, TimeKind::Real);
    }

    FIELDS(seconds)
};
