#include "lobby/shop/cards/shop_item_gem.h"

#include "core/assets/load_sprite_service.h"
#include "economy/store/iap_service.h"
#include "lobby/shop/shop_service.h"

void ShopItemGem::Created() {
    purchaseBtn->onClick.Listen(*this, [this] { Single<IAPService>().Purchase(_data.gameProductId); });
}

void ShopItemGem::Initialize(const ShopBuyGemCsv& data, const Sprite* plateOfIt) {
    _data = data;
    plate->sprite = plateOfIt;
    iconDecor->sprite = LoadSpriteService::LoadShopGemIcon(data.background);
    quantityTxt->SetText(std::to_string(data.gemQuantity));
    purchaseBtn->SetButtonName(IAPHelper::GetPrice(data.gameProductId));
}

void PanelGemController::Created() {
    size_t place = 0;
    _items.Fill(PlayerService::ShopService().Config().GetShopBuyGem(), *shopItem, *container,
                [&](ShopItemGem& card, const ShopBuyGemCsv& pack) {
                    card.Initialize(pack, LoadSpriteService::LoadSprite(
                                              plates[std::min(place++, plates.size() - 1)], "ui"));
                });
}
