#pragma once
#include "growth/gear/gear_item_ui.h"

// A piece of gear with its chance in percent.
class GearItemInfoUI : public GearItemUI {
public:
    Part<Label> percentText;

    GearItemInfoUI& SetPercent(float percent) {
        percentText->SetText(fmt::format("{:.2f}%", percent));
        return *this;
    }

    FIELDS_BEYOND(GearItemUI, percentText)
};
