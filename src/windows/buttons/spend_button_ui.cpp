#include "windows/buttons/spend_button_ui.h"

#include "core/assets/load_sprite_service.h"
#include "ui/late_taps.h"

void PriceTag::SetMoneyIcon(MoneyType type) {
    _moneyType = type;
    moneyIcon->sprite = LoadSpriteService::LoadMoneySprite(type);
}

void PriceTag::SetQuantityText(std::string quantity, bool changeColor) {
    quantityTxt->SetText(std::move(quantity));
    SetQuantityColor(changeColor);
}

void SpendButtonUI::SetData(int quantity, bool canInteractable, bool changeColor) {
    _quantity = quantity;
    SetData(std::to_string(quantity), canInteractable, changeColor);
    SetNoti(canInteractable);
}

void SpendButtonUI::SetData(std::string quantity, bool canInteractable, bool changeColor) {
    SetQuantityText(std::move(quantity), changeColor);
    SetSprite(canInteractable);
}

void SpendButtonUI::Press() {
    if (GetMoneyType() != MoneyType::gem || !Single<LateTaps>().IsTapLate()) BaseButtonUI::Press();
}
