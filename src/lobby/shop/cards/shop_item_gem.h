#pragma once
#include "lobby/shop/cards/item_visible.h"
#include "lobby/shop/shop_config_data.h"
#include "ui/label.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

// The card of a gem pack.
class ShopItemGem : public ItemVisible {
public:
    Part<SpriteView> plate;
    Part<SpriteView> iconDecor;
    Part<Label> quantityTxt;
    Part<BaseButtonUI> purchaseBtn;

    void Created() override;
    void Initialize(const ShopBuyGemCsv& data, const Sprite* plateOfIt);
    const std::string& GameProductId() const override { return _data.gameProductId; }

    FIELDS(plate, iconDecor, quantityTxt, purchaseBtn)

private:
    ShopBuyGemCsv _data;
};

// The cards of all gem packs.
class PanelGemController : public Component {
public:
    Part<ShopItemGem> shopItem;  // hidden template for the cards
    Part<Object> container;
    std::vector<std::string> plates;  // backgrounds, from the smallest pack to the largest

    void Created() override;

    FIELDS(shopItem, container, plates)

private:
    WidgetList<ShopItemGem> _items;
};
