#include "game/windows/buttons/spend_button_ui.h"

#include "game/core/load_sprite_service.h"

void SpendButtonUI::SetMoneyIcon(MoneyType type) {
    _moneyType = type;
    moneyIcon->sprite = LoadSpriteService::LoadMoneySprite(type);
}

void SpendButtonUI::SetData(int quantity, bool canInteractable, bool changeColor) {
    _quantity = quantity;
    SetData(std::to_string(quantity), canInteractable, changeColor);
    SetNoti(canInteractable);
}

void SpendButtonUI::SetData(std::string quantity, bool canInteractable, bool changeColor) {
    quantityTxt->SetText(std::move(quantity));
    SetQuantityColor(changeColor);
    SetSprite(canInteractable);
}

void SpendButtonUI::SetQuantityColor(bool changeColor) {
    quantityTxt->SetRole(changeColor ? ColorRole::down : ColorRole::light);
}
