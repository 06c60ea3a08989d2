#include "lobby/shop/cards/panel_bundle_controller.h"

#include "economy/ads/ads_service.h"
#include "growth/heroes/hero_service.h"
#include "lobby/shop/shop_service.h"
#include "modes/speed/x2_speed_service.h"

namespace {

// FIRST_ORDER runs last, so the services have handled the message before.
template <class... Messages>
void ListenToEach(PanelBundleController& panel) {
    (WorldMessenger::Listen<Messages>(
         panel, [&panel] { panel.ShowData(); }, MessageConstant::FIRST_ORDER),
     ...);
}

}

void PanelBundleController::Created() {
    ListenToEach<ShopBundlePurchasedMessage, ShopPurchaseGearPack, ShopPurchaseDungeonPack,
                 ShopBundleTimeoutMessage, ShopUnlockPackMessage, PassCampaignMessage, EarnHeroMessage,
                 EarnX2Message, ActiveRemoveAdMessage>(*this);
    ShowData();
}

void PanelBundleController::ShowData() {
    bool wasEmpty = IsEmpty();
    for (const auto& card : shopItems) {
        bool isShown = PackOffer::IsShown(card->packType), wasShown = card->GetObject().IsActive();
        card->GetObject().SetActive(isShown);
        if (isShown && wasShown) card->ShowData();
    }
    GetObject().SetActive(!IsEmpty());
    if (emptyObj) emptyObj->SetActive(IsEmpty());
    if (IsEmpty() && !wasEmpty) onEmpty.Raise();
}

bool PanelBundleController::IsEmpty() const {
    return std::ranges::none_of(shopItems, [](const auto& card) { return card->GetObject().IsActiveSelf(); });
}
