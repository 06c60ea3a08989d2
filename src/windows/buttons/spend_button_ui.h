#pragma once
#include "windows/buttons/base_button_ui.h"
#include "words/resource_types.h"

// The price on a button.
class PriceTag {
public:
    Part<SpriteView> moneyIcon;
    Part<Label> quantityTxt;
    ColorRole enoughColor = ColorRole::light;
    ColorRole notEnoughColor = ColorRole::down;

    void SetMoneyIcon(MoneyType type);
    MoneyType GetMoneyType() const { return _moneyType; }
    void SetQuantityColor(bool changeColor) {
        quantityTxt->SetRole(changeColor ? notEnoughColor : enoughColor);
    }

    FIELDS(moneyIcon, quantityTxt, enoughColor, notEnoughColor)

protected:
    void SetQuantityText(std::string quantity, bool changeColor);

private:
    MoneyType _moneyType = MoneyType::none;
};

// A button with a price. With a price in gems, it ignores late taps.
class SpendButtonUI : public BaseButtonUI, public PriceTag {
public:
    // `canInteractable` only changes the look: players who cannot pay can still press, and are told why. With
    // a number, it also shows the red dot.
    void SetData(int quantity, bool canInteractable, bool changeColor);
    void SetData(std::string quantity, bool canInteractable, bool changeColor);
    int Quantity() const { return _quantity; }

    template <class F>
    void Fields(F& f) {
        BaseButtonUI::Fields(f);
        PriceTag::Fields(f);
    }

protected:
    void Press() override;

private:
    int _quantity = 0;
};
