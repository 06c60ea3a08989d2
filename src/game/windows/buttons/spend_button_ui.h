#pragma once
#include "game/resource/resource_types.h"
#include "game/windows/buttons/base_button_ui.h"

// A button with a price on it.
class SpendButtonUI : public BaseButtonUI {
public:
    Part<SpriteView> moneyIcon;
    Part<Label> quantityTxt;

    void SetMoneyIcon(MoneyType type);
    // canInteractable only changes the look: whoever cannot pay may press and hears why. The dot shows with
    // it.
    void SetData(int quantity, bool canInteractable, bool changeColor);
    void SetData(std::string quantity, bool canInteractable, bool changeColor);
    void SetQuantityColor(bool changeColor);

    MoneyType GetMoneyType() const { return _moneyType; }
    int Quantity() const { return _quantity; }

    template <class F>
    void Fields(F& f) {
        BaseButtonUI::Fields(f);
        f(moneyIcon, "moneyIcon");
        f(quantityTxt, "quantityTxt");
    }

private:
    MoneyType _moneyType = MoneyType::none;
    int _quantity = 0;
};
