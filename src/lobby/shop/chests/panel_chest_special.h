#pragma once
#include "lobby/shop/shop_service.h"
#include "ui/label.h"
#include "ui/progress_bar.h"
#include "windows/buttons/spend_button_ui.h"

// The card of the special chest. It opens one or several chests for keys, or for gems if the player has no
// keys.
class PanelChestSpecial : public Component {
public:
    Part<SpendButtonUI> btn1, btn10;        // for keys
    Part<SpendButtonUI> btnGem1, btnGem10;  // for gems
    Part<BaseButtonUI> btnClaim;            // enabled once the meter is full
    Part<BaseButtonUI> btnInfo;
    Part<ProgressBar> slider;
    Part<Label> sliderValue;
    Part<Label> pityLegendRateTxt, pitySpecialRateTxt;

    void Created() override;
    void Enabled() override;

    FIELDS(btn1, btn10, btnGem1, btnGem10, btnClaim, btnInfo, slider, sliderValue, pityLegendRateTxt,
           pitySpecialRateTxt)

private:
    void UpdateKeyUI();
    void UpdateCounters();
    void OpenForKeys(int numberOpen);
    void OpenForGems(int numberOpen, int gems);

    int _x10Roll = 1;  // chests that btn10 opens: one for each key, 1 to 10
};
