#pragma once
#include "lobby/shop/cards/panel_bundle_controller.h"
#include "lobby/shop/popups/offer_view.h"

// All packs that are on offer for a while. Closes with the last one.
class ActivityPackOfferTime : public OfferView {
public:
    Part<PanelBundleController> packs;

    Task<> Initialize(const Args& args) override;
    void DidEnter(const Args& args) override;

    FIELDS_BEYOND(OfferView, packs)
};
