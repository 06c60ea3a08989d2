#include "lobby/shop/supplies_pack_ui.h"

#include "core/text/localize_service.h"
#include "words/feature_calls.h"

void SuppliesPackUI::Created() {
    purchaseBtn->onClick.Listen(*this, [this] { Single<FeatureCalls>().PurchasePack(_gameProductId); });
}

void SuppliesPackUI::InitData(const SuppliesPackCsv& pack) {
    _gameProductId = pack.gameProductId;
    titleText->SetText(Localized(pack.packName));
    valueTxt->SetText(fmt::format("{:g}%", pack.value * 100));
    priceText->SetText(Single<FeatureCalls>().GetPriceString(_gameProductId));
    showItemRewards->ShowData(pack.rewardCsv);
}
