#pragma once
#include "ui/navigation/window_view.h"
#include "ui/scroll_view.h"
#include "windows/widgets/rate_details_ui.h"

// Shows what carts can carry, and how likely each load is to arrive.
class ModalLuckyCartRate : public ModalView {
public:
    Part<RateDetailsUI> spawnRate, obtainRate;
    Part<ScrollView> scrollRect;

    Task<> Initialize(const Args& args) override;

    FIELDS(spawnRate, obtainRate, scrollRect)
};
