#include "lobby/shop/cards/shop_bundle_item.h"

#include "core/assets/asset_loader_service.h"
#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "economy/store/iap_service.h"
#include "growth/heroes/hero_service.h"

void WinnableHeroUI::Show(int heroId) {
    AssetLoaderService::LoadSkeletonDataAssetHero(heroId, *figure);
    heroTier->sprite = LoadSpriteService::LoadHeroRarityIcon(Heroes().GetHeroConfigCsv(heroId).heroRarity);
    heroName->SetText(Localized(PathService::Fill(LocalizeConstant::HERO_NAME_X, heroId)));
}

void ShopBundleItem::Created() {
    purchaseBtn->onClick.Listen(*this, [this] { OnPurchase(); });
    // On a new day, sold-out packs return. Packs that can still be bought do not change while the player
    // looks at them.
    auto renew = [this] {
        if (hideObj && hideObj->IsActiveSelf()) ShowData();
    };
    WorldMessenger::Listen<NewDayMessage>(*this, renew, MessageConstant::FIRST_ORDER);
}

void ShopBundleItem::OnPurchase() { Single<IAPService>().Purchase(_offer.gameProductId); }

void ShopBundleItem::ShowData() {
    _offer = PackOffer::Of(packType);
    purchaseBtn->SetButtonName(IAPHelper::GetPrice(_offer.gameProductId));
    if (packNameTxt) packNameTxt->SetText(_offer.GetName());
    bool isSoldOut = PackOffer::IsSoldOut(packType);
    if (hideObj) hideObj->SetActive(isSoldOut);
    if (bonusReward) {
        bonusReward->SetActive(!isSoldOut && !_offer.bonusReward.empty());
        bonusTxt->SetText(_offer.bonusReward);
    }
    if (timeRemainUI) timeRemainUI->SetData(PackOffer::GetTimeLeft(packType), {}, false, false);
    ShowRewards();
}

void ShopBundleItem::ShowRewards() const {
    ResourceRows rewards = _offer.resourceItems;
    auto isHero = [](const ResourceItemCsv& item) { return item.resourceType == ResourceType::hero; };
    auto found = std::ranges::find_if(rewards, isHero);
    if (hero && found != rewards.end()) {
        hero->Show(found->resourceId);
        rewards.erase(found);
    }
    if (showItemRewards) showItemRewards->ShowData(rewards);
}
