#pragma once
#include "lobby/shop/cards/item_visible.h"
#include "ui/navigation/window_view.h"
#include "ui/scroll_view.h"
#include "words/shop_types.h"

// A part of a tab that others can lead to.
class ShopSection : public Component {
public:
    ShopTarget target = ShopTarget::GEM;

    FIELDS(target)
};

// A tab of the shop: cards that fill themselves. It scrolls to the section that the player was sent to, and
// reports which products he gets to see.
class SheetShopTab : public SheetView {
public:
    Part<ScrollView> scrollRect;

    void WillEnter(const Args& args) override;
    void DidEnter(const Args& args) override;
    void Update(float seconds) override;

    FIELDS(scrollRect)

protected:
    Task<> ScrollTo(ShopTarget target);

private:
    std::vector<ItemVisible*> _cards;
    float _checkedAt = -1;  // position of the scroll view
};
