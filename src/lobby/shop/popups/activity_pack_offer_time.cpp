#include "lobby/shop/popups/activity_pack_offer_time.h"

Task<> ActivityPackOfferTime::Initialize(const Args& args) {
    packs->onEmpty.Listen(*this, [this] { Close(); });
    return OfferView::Initialize(args);
}

void ActivityPackOfferTime::DidEnter(const Args&) {
    if (packs->IsEmpty()) Close();
}
