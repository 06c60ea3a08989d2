#include "lobby/shop/shop_counter.h"

#include "core/text/localize_service.h"
#include "economy/ads/ads_service.h"
#include "economy/rewards/resource_routes.h"
#include "economy/store/iap_confirm_service.h"
#include "growth/heroes/hero_service.h"
#include "lobby/shop/shop_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/speed/x2_speed_service.h"

namespace {

bool Holds(const BundlePackCsv& pack, const std::function<bool(const ResourceItemCsv&)>& isIt) {
    return std::ranges::any_of(pack.resourceItems, isIt);
}

// ---- who can buy a pack, apart from its limit ----

bool IsOffered(const BundlePackCsv& pack) { return Shop().IsUnlockPack(pack.packType); }

// An offer that has run out while the player looks at it can still be bought.
bool Always(const BundlePackCsv&) { return true; }

bool LacksHero(const BundlePackCsv& pack) {
    return IsOffered(pack) && !Holds(pack, [](const ResourceItemCsv& item) {
               return item.resourceType == ResourceType::hero &&
                      PlayerService::HeroService().IsOwnedHero(item.resourceId);
           });
}

bool SeesAds(const BundlePackCsv&) { return !PlayerService::AdsService().CanActiveRemoveAd(); }

// Triple speed is for players who own double speed.
bool LacksSpeed(const BundlePackCsv& pack) {
    const X2SpeedService& speeds = PlayerService::X2SpeedService();
    bool isDouble = Holds(pack, [](const ResourceItemCsv& item) {
        return item.resourceType == ResourceType::x2_speed && item.resourceId == ToNumber(TypeSpeed::X2);
    });
    return IsOffered(pack) && !speeds.IsBoughtX3() && speeds.IsBoughtX2() != isDouble;
}

void JoinBundles(std::initializer_list<IAPProductType> types, bool (*isForPlayer)(const BundlePackCsv&)) {
    ProductOwner owner{.CanBuy =
                           [isForPlayer](const std::string& id) {
                               const BundlePackCsv* pack = Shop().Config().TryGetBundlePackCsv(id);
                               return pack && isForPlayer(*pack) &&
                                      Shop().CanBuyBundle(id, pack->packResetType, pack->limitedBuy) &&
                                      std::ranges::all_of(Shop().GetRewards(*pack), ResourceRoutes::CanGrant);
                           },
                       .Grant = [](const std::string& id) { return Shop().OnPurchaseBundle(id); },
                       .GetName = [](const std::string& id) { return Localized(id); }};
    for (IAPProductType type : types) IAPConfirmService::Join(type, owner);
}

void JoinSinglePacks() {
    IAPConfirmService::Join(IAPProductType::level_pack,
                            {.CanBuy = [](const auto&) { return Shop().CanBuyLevelPack(); },
                             .Grant = [](const auto&) { return Shop().OnPurchaseLevelPack(); },
                             .GetName =
                                 [](const auto&) {
                                     return Localized("shop_level_pack",
                                                      PlayerService::CampaignService().GetLevelPassMax());
                                 }});
    IAPConfirmService::Join(
        IAPProductType::gear_pack,
        {.CanBuy = [](const auto&) { return Shop().IsUnlockPack(PackType::GEAR) && Shop().CanBuyGearPack(); },
         .Grant = [](const auto&) { return Shop().OnPurchaseGearPack(); },
         .GetName = [](const auto&) { return Localized("shop_gear_pack"); }});
    IAPConfirmService::Join(IAPProductType::dungeon_pack,
                            {.CanBuy =
                                 [](const auto&) {
                                     return Shop().IsUnlockPack(PackType::KEY_DUNGEON) &&
                                            Shop().CanBuyDungeonPack();
                                 },
                             .Grant = [](const auto&) { return Shop().OnPurchaseDungeonPack(); },
                             .GetName = [](const auto&) { return Localized("shop_dungeon_pack"); }});
}

}

void JoinShopCounter() {
    using enum IAPProductType;
    JoinBundles({trait_pack, relic_pack, pet_pack}, IsOffered);
    JoinBundles({energy_pack, customize_gear_pack, pet_duration_pack}, Always);
    JoinBundles({hero, starter_pack}, LacksHero);
    JoinBundles({remove_ads}, SeesAds);
    JoinBundles({x2_pack, x3_pack, x3_pack_discount}, LacksSpeed);
    JoinSinglePacks();
    IAPConfirmService::Join(
        gem, {.CanBuy = [](const std::string& id) { return Shop().Config().TryGetShopBuyGem(id) != nullptr; },
              .Grant = [](const std::string& id) { return Shop().OnPurchaseGem(id); },
              .GetName =
                  [](const std::string& id) {
                      return Localized("gem_pack", Shop().Config().TryGetShopBuyGem(id)->gemQuantity);
                  }});
    IAPConfirmService::Join(
        supplies_pack,
        {.CanBuy = [](const std::string& id) { return Shop().FindSuppliesPack(id) != nullptr; },
         .Grant = [](const std::string& id) { return Shop().OnPurchaseSuppliesPack(id); },
         .GetName = [](const std::string& id) { return Localized(Shop().FindSuppliesPack(id)->packName); }});
}
