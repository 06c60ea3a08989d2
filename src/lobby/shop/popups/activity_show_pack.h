#pragma once
#include "lobby/shop/cards/shop_bundle_item.h"
#include "lobby/shop/popups/offer_view.h"

// Offers a single pack. Closes when the pack is bought, or is no longer on offer.
class ActivityShowPack : public OfferView {
public:
    Part<ShopBundleItem> pack;

    Task<> Initialize(const Args& args) override;
    void DidEnter(const Args& args) override;

    FIELDS_BEYOND(OfferView, pack)

private:
    TimeSpan GetTimeLeft() const override { return PackOffer::GetTimeLeft(pack->packType); }
};
