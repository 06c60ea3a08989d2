#pragma once
#include "lobby/shop/cards/shop_bundle_item.h"
#include "lobby/shop/popups/offer_view.h"

// Offers a hero for three videos.
class ActivityShowAdsHero : public OfferView {
public:
    Part<WinnableHeroUI> hero;
    Part<BaseButtonUI> wacthAdsBtn, claimBtn;

    Task<> Initialize(const Args& args) override;

    FIELDS_BEYOND(OfferView, hero, wacthAdsBtn, claimBtn)

private:
    TimeSpan GetTimeLeft() const override;
    void ShowButtons() const;
    void Watch();
    void Claim() const;
};
