#pragma once
#include "lobby/shop/cards/shop_bundle_item.h"

// Cards of packs: shows those that are for this player, and itself only while there are any. It follows
// whatever may change that, so windows of any room can hold one.
class PanelBundleController : public Component {
public:
    std::vector<Part<ShopBundleItem>> shopItems;
    OptionalPart<Object> emptyObj;  // instead of it

    Event<> onEmpty;  // the last card has gone

    void Created() override;
    void ShowData();
    bool IsEmpty() const;

    FIELDS(shopItems, emptyObj)
};
