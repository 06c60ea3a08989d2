#pragma once
#include "ui/navigation/window_view.h"
#include "windows/buttons/spend_button_ui.h"
#include "windows/service/dialog_data.h"

// Offers gems for the missing amount of a currency. The window only reports the choice, after it has closed.
// The caller takes the gems.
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
