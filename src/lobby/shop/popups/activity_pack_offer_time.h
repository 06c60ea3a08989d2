#pragma once
#include "lobby/shop/cards/panel_bundle_controller.h"
#include "lobby/shop/popups/offer_view.h"

// Shows all timed packs. Closes when none is left.
class ActivityPackOfferTime : public OfferView {
public:
    Part<PanelBundleController> packs;

    Task<> Initialize(const Args& args) override;
    void DidEnter(const Args& args) override;

    FIELDS_BEYOND(OfferView, packs)
};
