#pragma once
#include "windows/buttons/spend_button_ui.h"
#include "windows/service/dialog_data.h"
#include "ui/navigation/window_view.h"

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

    template <class F>
    void Fields(F& f) {
        f(iconCurrencies, "iconCurrencies");
        f(amountTxt, "amountTxt");
        f(description, "description");
        f(confirmBtn, "confirmBtn");
    }

private:
    void ShowData();
    void OnConfirm();

    NotEnoughResourceData _data;
    bool _isConfirm = false;
};
