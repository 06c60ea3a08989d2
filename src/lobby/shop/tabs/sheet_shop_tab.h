#pragma once
#include "lobby/shop/cards/item_visible.h"
#include "ui/navigation/window_view.h"
#include "ui/scroll_view.h"
#include "words/shop_types.h"

// A section of a tab. Other windows can lead to it.
class ShopSection : public Component {
public:
    ShopTarget target = ShopTarget::GEM;

    FIELDS(target)
};

// A tab of the shop. Its cards fill themselves. It scrolls to the section in its argument, and reports which
// products the player sees.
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
    float _checkedAt = -1;  // scroll position of the last check
};
