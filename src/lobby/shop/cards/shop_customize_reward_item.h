#pragma once
#include "lobby/shop/cards/customize_item_reward.h"
#include "lobby/shop/cards/shop_bundle_item.h"

// The card of a pack with rewards that the player chooses. The pack can be bought after that.
class ShopCustomizeRewardItem : public ShopBundleItem {
public:
    Part<CustomizeItemReward> itemReward;  // hidden template for the rewards
    Part<Object> parent;

    void Created() override;
    void ShowData() override;

    FIELDS_BEYOND(ShopBundleItem, itemReward, parent)

protected:
    void OnPurchase() override;

private:
    void ShowPlace(CustomizeItemReward& cell, const ResourceItemCsv& item, int place) const;

    WidgetList<CustomizeItemReward> _itemRewards;
};
