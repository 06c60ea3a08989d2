#include "lobby/shop/popups/activity_show_pack.h"

#include "lobby/shop/shop_service.h"

Task<> ActivityShowPack::Initialize(const Args& args) {
    WorldMessenger::Listen<ShopBundlePurchasedMessage>(*this,
                                                       [this](const ShopBundlePurchasedMessage& message) {
                                                           if (message.GameProductId == pack->GameProductId())
                                                               Close(false);
                                                       });
    WorldMessenger::Listen<ShopBundleTimeoutMessage>(*this, [this](const ShopBundleTimeoutMessage& message) {
        if (message.packType == pack->packType) Close();
    });
    return OfferView::Initialize(args);
}

void ActivityShowPack::DidEnter(const Args& args) {
    pack->CheckLogEventTracking(true, ProductShowPositionType::main_menu, true);
    OfferView::DidEnter(args);
}
