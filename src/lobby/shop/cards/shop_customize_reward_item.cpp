#include "lobby/shop/cards/shop_customize_reward_item.h"

#include "core/text/localize_service.h"
#include "lobby/shop/popups/activity_select_item_customize.h"
#include "lobby/shop/shop_service.h"
#include "windows/service/ui_service.h"

void ShopCustomizeRewardItem::Created() {
    ShopBundleItem::Created();
    WorldMessenger::Listen<ShopChangeItemCustomizeMessage>(
        *this, [this](const ShopChangeItemCustomizeMessage& message) {
            if (message.packType == packType) ShowData();
        });
}

void ShopCustomizeRewardItem::ShowData() {
    ShopBundleItem::ShowData();
    int place = 0;
    _itemRewards.Fill(
        Contents(), *itemReward, *parent,
        [&](CustomizeItemReward& cell, const ResourceItemCsv& item) { ShowPlace(cell, item, place++); });
}

void ShopCustomizeRewardItem::ShowPlace(CustomizeItemReward& cell, const ResourceItemCsv& item,
                                        int place) const {
    const ShopService& shop = PlayerService::ShopService();
    if (item.resourceType != ResourceType::customize_reward) {
        cell.SetDataSelect(packType, -1, place, 0, false);
        return cell.SetData(item);
    }
    int chosen = shop.GetIdRewardCustomizePack(packType, place);
    cell.SetDataSelect(packType, item.resourceId, place, chosen, true);
    if (chosen < 0) return;
    ResourceItem reward = shop.Config().GetCustomizeReward(chosen, item.resourceId);
    cell.SetData(reward, {});
}

void ShopCustomizeRewardItem::OnPurchase() {
    auto isChosen = [](const CustomizeItemReward* cell) { return cell->IdReward() >= 0; };
    if (std::ranges::all_of(_itemRewards.All(), isChosen)) return ShopBundleItem::OnPurchase();
    UIService::ShowToastNotification(Localized("need_select_reward_done"));
}
