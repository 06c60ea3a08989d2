#include "engine/tables.h"
#include "lobby/shop/activity_not_enough_resource.h"
#include "lobby/shop/activity_open_chest.h"
#include "lobby/shop/customize_item_reward.h"
#include "lobby/shop/modal_chest_rate.h"
#include "lobby/shop/modal_special_chest_pick.h"
#include "lobby/shop/shop_counter.h"
#include "lobby/shop/shop_item_chest.h"
#include "lobby/shop/shop_service.h"
#include "lobby/shop/supplies_pack_ui.h"
#include "player/badges/notification_service.h"
#include "windows/service/ui_service.h"

namespace {

// Without the shop's window there is nothing to take.
void JoinBadge(NotificationType type, bool (ShopService::*isShown)() const) {
    NotificationService::Join(type, [isShown] {
        return UIService::Exists(SheetType::sheet_shop) && (PlayerService::ShopService().*isShown)();
    });
}

}

void RegisterShop() {
    Single<Tables>().Register<ShopConfigData>();
    Single<Tables>().Register<SuppliesPackConfigData>();
    PlayerSaveLoadService::Join(ShopCollection);
    PlayerService::Join("ShopService", PlayerServiceSteps::Of<ShopService>());
    JoinShopCounter();
    JoinBadge(NotificationType::SHOP, &ShopService::GetNotification);
    JoinBadge(NotificationType::SHOP_CURRENCY, &ShopService::CanClaimDeathCoin);
    JoinBadge(NotificationType::SHOP_CHEST, &ShopService::GetNotificationChest);
    JoinBadge(NotificationType::SPECIAL_CHEST, &ShopService::GetNotificationChestPitySpecial);
    Single<ComponentTypes>()
        .Register<ActivityNotEnoughResource, NotEnoughItemReward, SuppliesPackUI, DirectionItemUI,
                  CustomizeItemReward, ActivityOpenChest, GearRateReviewUI, ChestRateItem, ModalChestRate,
                  ChestPickItem, ModalSpecialChestPick, ShopItemChest>();
}
