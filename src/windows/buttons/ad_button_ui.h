#pragma once
#include "windows/buttons/base_button_ui.h"

// A button for a rewarded video. Shows how many are left.
class AdButtonUI : public BaseButtonUI {
public:
    Part<Label> _processTxt;

    void SetData(int currentWatchAd, int maxWatchAd, bool canWatchAd) {
        _processTxt->SetText(fmt::format("{}/{}", maxWatchAd - currentWatchAd, maxWatchAd));
        SetInteractable(canWatchAd);
    }

    FIELDS_BEYOND(BaseButtonUI, _processTxt)
};
