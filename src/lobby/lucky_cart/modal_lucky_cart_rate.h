#pragma once
#include "ui/navigation/window_view.h"
#include "ui/scroll_view.h"
#include "windows/widgets/rate_details_ui.h"

// What the carts carry, and how likely each of it comes home.
class ModalLuckyCartRate : public ModalView {
public:
    Part<RateDetailsUI> spawnRate, obtainRate;
    Part<ScrollView> scrollRect;

    Task<> Initialize(const Args& args) override;

    FIELDS(spawnRate, obtainRate, scrollRect)
};
