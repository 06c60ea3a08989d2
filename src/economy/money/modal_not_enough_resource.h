#pragma once
#include "ui/navigation/window_view.h"
#include "windows/buttons/spend_button_ui.h"
#include "windows/service/dialog_data.h"

// Offers gems for what is missing of a currency. Whoever asked takes the gems: he hears the choice once the
// window has gone.
class ModalNotEnoughResource : public ModalView {
public:
    std::vector<Part<SpriteView>> iconCurrencies;
    Part<Label> amountTxt;
    Part<Label> description;
    Part<SpendButtonUI> confirmBtn;  // with the price

    Task<> Initialize(const Args& args) override;
    void DidPopExit(const Args& args) override;

    FIELDS(iconCurrencies, amountTxt, description, confirmBtn)

private:
    void ShowData();
    void OnConfirm();

    NotEnoughResourceData _data;
    bool _isConfirm = false;
};
