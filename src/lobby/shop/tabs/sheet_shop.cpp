#include "lobby/shop/tabs/sheet_shop.h"

#include "player/unlock/unlock_feature_service.h"

namespace {

SheetType TabOf(const ShopTarget* target) {
    bool hasGear = PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::gear);
    if (!target) return hasGear ? SheetType::sheet_shop_chest : SheetType::sheet_shop_bundle;
    switch (*target) {
        case ShopTarget::REMOVE_AD: return SheetType::sheet_shop_bundle;
        case ShopTarget::HERO: return SheetType::sheet_shop_hero;
        case ShopTarget::GEAR: return SheetType::sheet_shop_chest;
        default: return SheetType::sheet_shop_currency;
    }
}

}

Task<> SheetShop::Initialize(const Args&) {
    sheetMenuBarController->Initialize();
    co_return;
}

void SheetShop::WillEnter(const Args& args) { GoToSheet(TabOf(args.Find<ShopTarget>(0)), args).Forget(); }

// The bar refuses to change while another tab opens. Then it is asked again in the next frame.
Task<> SheetShop::GoToSheet(SheetType sheetType, Args args) {
    while (!co_await sheetMenuBarController->GoToSheet(sheetType, args)) co_await NextFrame(Life());
}

Task<> SheetShopChest::ScrollToGear() {
    constexpr double scrolling = 0.5;
    co_await ScrollTo(ShopTarget::GEAR);
    co_await RealSeconds(scrolling, Life());
}
