#include "engine/tables.h"
#include "lobby/shop/cards/customize_item_reward.h"
#include "lobby/shop/cards/panel_bundle_controller.h"
#include "lobby/shop/cards/shop_customize_reward_item.h"
#include "lobby/shop/cards/shop_item_gem.h"
#include "lobby/shop/cards/shop_item_spend.h"
#include "lobby/shop/chests/activity_open_chest.h"
#include "lobby/shop/chests/modal_chest_rate.h"
#include "lobby/shop/chests/modal_special_chest_pick.h"
#include "lobby/shop/chests/modal_special_chest_rate.h"
#include "lobby/shop/chests/panel_chest_special.h"
#include "lobby/shop/chests/shop_item_chest.h"
#include "lobby/shop/popups/activity_gem_pack.h"
#include "lobby/shop/popups/activity_pack_offer_time.h"
#include "lobby/shop/popups/activity_select_item_customize.h"
#include "lobby/shop/popups/activity_show_ads_hero.h"
#include "lobby/shop/popups/activity_show_pack.h"
#include "lobby/shop/shop_counter.h"
#include "lobby/shop/shop_service.h"
#include "lobby/shop/supplies/activity_not_enough_resource.h"
#include "lobby/shop/supplies/supplies_pack_ui.h"
#include "lobby/shop/tabs/sheet_shop.h"
#include "modes/campaign/run/campaign_service.h"
#include "player/badges/notification_service.h"

namespace {

void JoinBadge(NotificationType type, bool (ShopService::*isShown)() const) {
    NotificationService::Join(type, [isShown] {
        const ShopService& shop = PlayerService::ShopService();
        return shop.IsOpen() && (shop.*isShown)();
    });
}

}

void RegisterShop() {
    Single<Tables>().Register<ShopConfigData>();
    Single<Tables>().Register<SuppliesPackConfigData>();
    PlayerSaveLoadService::Join(ShopCollection);
    PlayerService::Join("ShopService", PlayerServiceSteps::Of<ShopService>());
    JoinShopCounter();
    PlayerService::CampaignService().OfferGemPack = [](int price) {
        UIService::OpenActivity(ActivityType::activity_pack_gem,
                                Args(PlayerService::ShopService().GetPackGem(price)))
            .Forget();
    };
    JoinBadge(NotificationType::SHOP, &ShopService::GetNotification);
    JoinBadge(NotificationType::SHOP_CURRENCY, &ShopService::CanClaimDeathCoin);
    JoinBadge(NotificationType::SHOP_CHEST, &ShopService::GetNotificationChest);
    JoinBadge(NotificationType::SPECIAL_CHEST, &ShopService::GetNotificationChestPitySpecial);
    Single<ComponentTypes>()
        .Register<ActivityNotEnoughResource, NotEnoughItemReward, SuppliesPackUI, DirectionItemUI,
                  CustomizeItemReward, ActivityOpenChest, GearRateReviewUI, ChestRateItem, ModalChestRate,
                  ChestPickItem, ModalSpecialChestPick, ShopItemChest>();
    Single<ComponentTypes>()
        .Register<WinnableHeroUI, ShopBundleItem, ShopCustomizeRewardItem, PanelBundleController,
                  ActivityShowPack, ActivityShowAdsHero, ActivityPackOfferTime, ShopCustomizeSelect,
                  ActivitySelectItemCustomize, ShopItemGem, PanelGemController, ShopItemSpend,
                  PanelSpendItemController, PanelChestSpecial, ShopSection, SheetShopTab, SheetShopChest,
                  ModalSpecialChestRate, SheetShop, ActivityGemPack>();
}
