#include "lobby/shop/supplies/supplies_pack_ui.h"

#include "core/text/localize_service.h"
#include "economy/store/iap_service.h"

void SuppliesPackUI::Created() {
    purchaseBtn->onClick.Listen(*this, [this] { Single<IAPService>().Purchase(_gameProductId); });
}

void SuppliesPackUI::InitData(const SuppliesPackCsv& pack) {
    _gameProductId = pack.gameProductId;
    titleText->SetText(Localized(pack.packName));
    valueTxt->SetText(fmt::format("{:g}%", pack.value * 100));
    priceText->SetText(IAPHelper::GetPrice(_gameProductId));
    showItemRewards->ShowData(pack.rewardCsv);
}
