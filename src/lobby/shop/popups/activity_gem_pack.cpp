#include "lobby/shop/popups/activity_gem_pack.h"

#include "base/messenger.h"
#include "battle/fighters/mode/battle_messages.h"

Task<> ActivityGemPack::Initialize(const Args& args) {
    packGem->Initialize(*args.Find<ShopBuyGemCsv>(0), packGem->plate->sprite);
    WorldMessenger::Listen<ShopBuyGemCsv>(*this, [this] { Close(); });
    WorldMessenger::Listen<CloseModeMessage>(*this, [this] { Close(false); });
    return OfferView::Initialize(args);
}
