#include "lobby/shop/chests/shop_item_chest.h"

#include "core/text/color_utils.h"
#include "core/text/utility_game.h"
#include "engine/asset_storage.h"
#include "ui/late_taps.h"
#include "windows/service/ui_service.h"

void ShopItemChest::Created() {
    auto onOpened = [card = Handle<ShopItemChest>(this)](bool isOpened) {
        if (isOpened && card) card->SetData();
    };
    openNormalBtn->onClick.Listen(*this, [this, onOpened] {
        if (gemObj->IsActiveSelf() && Single<LateTaps>().IsTapLate()) return;
        PlayerService::ShopService().OpenChest(chestType, onOpened);
    });
    openAdBtn->onClick.Listen(
        *this, [this, onOpened] { PlayerService::ShopService().OpenChestAd(chestType, onOpened); });
    infoBtn->onClick.Listen(*this, [this] {
        UIService::OpenModalAsync(ModalType::modal_chest_rate_info, Args(false, chestType)).Forget();
    });
    WorldMessenger::Listen<MoneyChange>(*this, &ShopItemChest::OnMoneyChange);
}

void ShopItemChest::OnMoneyChange(const MoneyChange& change) {
    if (change.Type == MoneyType::gem || change.Type == ShopService::GetKey(chestType)) SetData();
}

void ShopItemChest::SetData() {
    const ShopService& shop = PlayerService::ShopService();
    PackAdType claims = chestType == ChestType::GOLD ? PackAdType::gold_chest : PackAdType::sliver_chest;
    int numberOpen = 1;
    bool canOpen = shop.CanOpenChest(chestType, numberOpen);
    bool isFree = shop.CanClaimFreeShop(claims), hasAds = shop.CanWatchAdShop(claims);
    ShowPrice(isFree, canOpen, numberOpen);
    openAdBtn->GetObject().SetActive(hasAds);
    adsTxt->SetText(shop.GetAdWatch(claims));
    notiObj->SetActive(isFree || canOpen || hasAds);
}

void ShopItemChest::ShowPrice(bool isFree, bool canOpen, int numberOpen) {
    freeObj->SetActive(isFree);
    keyObj->SetActive(!isFree && canOpen);
    gemObj->SetActive(!isFree && !canOpen);
    // Another colour for gems, so that players who tap again and again notice the new price.
    openNormalBtn->SetSprite(
        Single<AssetStorage>().FindSprite(isFree || canOpen ? "ui/button_gold" : "ui/button_green"));
    const MoneyService& money = PlayerService::MoneyService();
    int keys = money.GetMoney(ShopService::GetKey(chestType));
    priceTxt->SetText(fmt::format("{}/{}", UtilityGame::ToSuffixString(keys, false), numberOpen));
    int gems = ShopService::GetValueGemToOpenChest(chestType);
    priceTxtGem->SetText(std::to_string(gems));
    bool isEnough = money.IsHaveEnoughMoney(MoneyType::gem, gems);
    priceTxtGem->color = isEnough ? Color() : ColorUtils::GetButtonNumberColor(ColorType::RED);
}
