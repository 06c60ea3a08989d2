#pragma once
#include "lobby/shop/cards/shop_bundle_item.h"

// Shows the cards of all packs that this player can buy, and hides itself if there are none. It updates
// itself, so any window can contain one.
class PanelBundleController : public Component {
public:
    std::vector<Part<ShopBundleItem>> shopItems;
    OptionalPart<Object> emptyObj;  // shown if there is no card

    Event<> onEmpty;  // the last card has disappeared

    void Created() override;
    void ShowData();
    bool IsEmpty() const;

    FIELDS(shopItems, emptyObj)
};
