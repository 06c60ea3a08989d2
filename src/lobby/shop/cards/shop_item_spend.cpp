#include "lobby/shop/cards/shop_item_spend.h"

#include "core/assets/load_sprite_service.h"
#include "economy/ads/ads_service.h"
#include "economy/rewards/resource_service.h"
#include "lobby/shop/shop_service.h"

void ShopItemSpend::Created() {
    freeBtn->onClick.Listen(*this, [this] {
        Shop().OnClaimFreeShop(_data);
        LoadData();
    });
    adBtn->onClick.Listen(*this, [this] { WatchVideo(); });
    buyBtn->onClick.Listen(*this, [this] { Shop().OnBuyItem(_data); });
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (ToNumber(change.Type) == _data.spendId) ShowPrice();
    });
}

void ShopItemSpend::WatchVideo() {
    PlayerService::AdsService().ShowAd(
        [data = _data, card = Handle(*this)](bool isWatched) {
            if (!isWatched) return;
            Shop().OnWatchAdShopFinish(data);
            if (card) card->LoadData();
        },
        AdPlacementType::shop_death_coin);
}

void ShopItemSpend::Initialize(const ShopSpendResourceCsv& data) {
    _data = data;
    iconDecor->sprite = LoadSpriteService::LoadShopSpendIcon(data.background);
    buyBtn->moneyIcon->sprite = LoadSpriteService::LoadResourceIcon(data.spendType, data.spendId);
    LoadData();
}

void ShopItemSpend::LoadData() {
    PackAdType claims = _data.packAdType;
    bool isFree = Shop().CanClaimFreeShop(claims), hasVideo = !isFree && Shop().CanWatchAdShop(claims);
    freeBtn->GetObject().SetActive(isFree);
    adBtn->GetObject().SetActive(hasVideo);
    buyBtn->GetObject().SetActive(!isFree && !hasVideo);
    notiObj->SetActive(isFree || hasVideo);
    const ShopAdFreeCsv& row = Shop().Config().GetShopAd(claims);
    int quantity = isFree     ? row.resourceItemsFree.front().resourceValue
                   : hasVideo ? row.resourceItemsAd.front().resourceValue
                              : _data.earnQuantity;
    quantityTxt->SetText(std::to_string(quantity));
    adBtn->SetButtonName(Shop().GetAdWatch(claims));
    ShowPrice();
}

void ShopItemSpend::ShowPrice() {
    bool isEnough = ResourceService::IsEnoughResource({_data.spendType, _data.spendId, _data.spendQuantity});
    buyBtn->SetData(_data.spendQuantity, true, !isEnough);
}

void PanelSpendItemController::Enabled() {
    const ShopConfigData& config = Shop().Config();
    const auto& rows =
        panel == SpendPanel::death_coin ? config.GetShopDeathCoin() : config.GetShopBlackMarket();
    _items.Fill(rows, *shopItem, *container,
                [](ShopItemSpend& card, const ShopSpendResourceCsv& row) { card.Initialize(row); });
}
