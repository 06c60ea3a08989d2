#include "economy/money/money_service.h"
#include "lobby/shop/shop_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

// Opens the whole shop. Some offers are sold out.
void PrepareShop() {
    PlayerService::CampaignService().CheatLevelMaxCampaign(16);
    MoneyService& money = PlayerService::MoneyService();
    money.SetMoney(MoneyType::special_key, 1);
    money.SetMoney(MoneyType::silver_key, 25);
    money.SetMoney(MoneyType::gem, 1250);
    money.SetMoney(MoneyType::death_coin, 3100);
    std::string sourceId;
    for (int opened = 0; opened < 34; ++opened) Shop().DrawSpecialChest(sourceId);
    if (Shop().CanBuyDungeonPack()) Shop().OnPurchaseDungeonPack();
    UIService::CloseAllModals(UiConstant::ModalPreview);
}

void OpenShop(ShopTarget target) {
    PrepareShop();
    WorldMessenger::Pub(GoToShopSheetMessage{SheetType::sheet_shop, target});
}

void StartOffers() {
    PlayerService::CampaignService().CheatLevelMaxCampaign(16);
    for (const auto& [pack, config] : Shop().Config().GetBundlePacksDuration()) {
        WorldMessenger::Pub(ShopUnlockPackMessage{pack});
    }
    Shop().ChangeValueCustomizePack(PackType::GEAR_CUSTOMIZE_PACK, 0, 0);
    Shop().ChangeValueCustomizePack(PackType::GEAR_CUSTOMIZE_PACK, 1, 0);
}

std::function<void()> Offer(ActivityType window) {
    return [window] {
        StartOffers();
        UIService::OpenActivity(window).Forget();
    };
}

const std::vector<std::string> SWAP = {"holder/swap"};  // a small button on the corner of a cell
const std::vector<std::string> COVER = {"sold_out"};    // covers a card that is sold out

const AddSamples shop({
    {"sheet_shop", [] { OpenShop(ShopTarget::GEAR); }, 3},
    {"sheet_shop_bundle",
     [] {
         StartOffers();
         OpenShop(ShopTarget::REMOVE_AD);
     },
     3, COVER},
    {"sheet_shop_hero", [] { OpenShop(ShopTarget::HERO); }, 3},
    {"sheet_shop_currency", [] { OpenShop(ShopTarget::GEM); }, 3},
    {"activity_show_starter_pack", Offer(ActivityType::activity_show_starter_pack)},
    {"activity_show_level_pack", Offer(ActivityType::activity_show_level_pack)},
    {"activity_show_energy_pack", Offer(ActivityType::activity_show_energy_pack)},
    {"activity_pet_duration_pack", Offer(ActivityType::activity_pet_duration_pack)},
    {"activity_show_customize_gear", Offer(ActivityType::activity_show_customize_gear), 1, SWAP},
    {"activity_pack_offer", Offer(ActivityType::activity_pack_offer), 1, SWAP},
    {"activity_remove_ad_pack", Offer(ActivityType::activity_remove_ad_pack)},
    {"activity_pack_gem", [] { PlayerService::CampaignService().OfferGemPack(90); }},
    {"activity_show_hero_ads", Offer(ActivityType::activity_show_hero_ads)},
    {"activity_select_item_customize",
     [] {
         UIService::OpenActivity(ActivityType::activity_select_item_customize,
                                 Args(PackType::GEAR_CUSTOMIZE_PACK, 2, 1, 0))
             .Forget();
     }},
    {.key = "activity_open_chest",
     .open = [] { UIService::ShowActivityOpenChestShop(2, [] {}).Forget(); },
     .seconds = 0.7},
    {.key = "activity_open_chest_1", .open = [] { Shop().OpenChest(ChestType::SILVER); }, .seconds = 3},
    {.key = "activity_open_chest_10",
     .open =
         [] {
             PlayerService::MoneyService().SetMoney(MoneyType::special_key, 10);
             Shop().OpenSpecialChest(10, MoneyType::special_key, 1);
         },
     .seconds = 6},
    {"modal_special_chest_pick",
     [] { UIService::OpenModalAsync(ModalType::modal_special_chest_pick).Forget(); }},
    {"modal_special_chest_rate_info",
     [] { UIService::OpenModalAsync(ModalType::modal_special_chest_rate_info).Forget(); }},
    {"modal_chest_rate_info",
     [] { UIService::OpenModalAsync(ModalType::modal_chest_rate_info, Args(true)).Forget(); }},
    {"modal_chest_rate_info_silver",
     [] {
         UIService::OpenModalAsync(ModalType::modal_chest_rate_info, Args(false, ChestType::SILVER)).Forget();
     }},
});

}
