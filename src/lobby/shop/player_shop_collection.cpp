#include "lobby/shop/player_shop_collection.h"

int PlayerShopCollection::GetIdRewardCustomizePack(PackType type, int id) const {
    const ::ShopBundleCustomize* pack = ShopBundleCustomize.Find(type);
    const int* pick = pack ? pack->idsRewardPick.Find(id) : nullptr;
    return pick ? *pick : -1;
}

void PlayerShopCollection::OnNewDay() {
    ProductBoughtRefreshByDay.clear();
    ShopBundleDurationMap.clear();
}
