#include "lobby/shop/popups/offer_view.h"

#include "windows/service/ui_service.h"

Task<> OfferView::Initialize(const Args& args) {
    if (const auto* onClose = args.Find<std::function<void()>>(0)) OnClickClose = *onClose;
    closeBtn->onClick.Listen(*this, [this] { Close(); });
    if (timeRemainUI) {
        timeRemainUI->SetData(GetTimeLeft(), [this] { Close(); }, false, false);
    }
    co_return;
}

void OfferView::DidEnter(const Args&) {
    if (timeRemainUI && !timeRemainUI->IsCounting()) Close();  // the offer is already over
}

void OfferView::Cleanup() {
    if (auto call = std::exchange(OnClickClose, nullptr)) call();
}

bool OfferView::GoBack() {
    Close();
    return true;
}

void OfferView::Close(bool playAnimation) const {
    UIService::HideActivity(*ParseEnum<ActivityType>(Key()), playAnimation).Forget();
}
