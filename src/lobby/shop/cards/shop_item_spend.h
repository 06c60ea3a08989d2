#pragma once
#include "economy/money/money_service.h"
#include "lobby/shop/cards/item_visible.h"
#include "lobby/shop/shop_config_data.h"
#include "ui/widget_list.h"
#include "windows/buttons/spend_button_ui.h"

// The card of something that costs another currency. A few times a day it is free, or costs a video.
class ShopItemSpend : public ItemVisible {
public:
    Part<SpriteView> iconDecor;
    Part<Label> quantityTxt;
    Part<BaseButtonUI> freeBtn;
    Part<BaseButtonUI> adBtn;  // shows the number of videos left today
    Part<SpendButtonUI> buyBtn;
    Part<Object> notiObj;

    void Created() override;
    void Initialize(const ShopSpendResourceCsv& data);
    void LoadData();
    const std::string& GameProductId() const override { return _data.gameProductId; }

    FIELDS(iconDecor, quantityTxt, freeBtn, adBtn, buyBtn, notiObj)

private:
    void ShowPrice();
    void WatchVideo();

    ShopSpendResourceCsv _data;
};

#define SPEND_PANELS(X) X(death_coin, 0) X(black_market, 1)
DEFINE_ENUM(SpendPanel, SPEND_PANELS)

class PanelSpendItemController : public Component {
public:
    SpendPanel panel = SpendPanel::death_coin;
    Part<ShopItemSpend> shopItem;  // hidden template for the cards
    Part<Object> container;

    void Enabled() override;

    FIELDS(panel, shopItem, container)

private:
    WidgetList<ShopItemSpend> _items;
};
