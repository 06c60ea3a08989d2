#pragma once
#include "core/time/game_speed.h"
#include "lobby/shop/cards/shop_item_gem.h"
#include "lobby/shop/popups/offer_view.h"

// Offers gems during a battle, and pauses it. The argument is the pack.
class ActivityGemPack : public OfferView {
public:
    Part<ShopItemGem> packGem;

    Task<> Initialize(const Args& args) override;

    FIELDS_BEYOND(OfferView, packGem)

private:
    GameSpeed::Hold _hold;
};
