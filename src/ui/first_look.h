#pragma once
#include "engine/delay.h"
#include "ui/touch.h"

// Covers a window that opens by itself, for a moment. Taps before players can have seen the window are meant
// for what was there before, and must not close it.
class FirstLook : public TouchTarget {
public:
    float seconds = 0.5f;

    void Enabled() override {
        Single<Delays>().After(*this, seconds, [this] { GetObject().SetActive(false); }, TimeKind::Real);
    }

    FIELDS(seconds)
};
