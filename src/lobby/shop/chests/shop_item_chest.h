#pragma once
#include "economy/money/money_service.h"
#include "lobby/shop/shop_service.h"
#include "ui/label.h"
#include "windows/buttons/base_button_ui.h"

// The card of the silver or the gold chest: opens it for free, for keys, for gems or for a video.
class ShopItemChest : public Component {
public:
    ::ChestType chestType = ::ChestType::SILVER;
    Part<Label> priceTxt;     // keys
    Part<Label> adsTxt;       // videos left today
    Part<Label> priceTxtGem;  // gems
    Part<BaseButtonUI> openNormalBtn;
    Part<BaseButtonUI> openAdBtn;
    Part<BaseButtonUI> infoBtn;
    Part<Object> notiObj;
    Part<Object> keyObj;
    Part<Object> freeObj;
    Part<Object> gemObj;

    void Created() override;
    void Enabled() override { SetData(); }
    void SetData();

    FIELDS(chestType, priceTxt, adsTxt, priceTxtGem, openNormalBtn, openAdBtn, infoBtn, notiObj, keyObj,
           freeObj, gemObj)

private:
    void OnMoneyChange(const MoneyChange& change);
    void ShowPrice(bool isFree, bool canOpen, int numberOpen);
};
