#include "modes/campaign/screen/ad_offers.h"

#include "base/messenger.h"
#include "economy/ads/ads_service.h"
#include "modes/campaign/bag/chest_messages.h"
#include "windows/service/ui_service.h"

// ---- a cell ----

Task<> ModalRewardAdsCampaign::Initialize(const Args& args) {
    confirmBtn->onClick.Listen(*this, [this] { OnConfirm(); });
    if (const auto* data = args.Find<AdCampaignReward>(0)) _data = *data;
    if (!_data.title.empty()) title->SetText(_data.title);
    if (_data.iconReward) iconReward->sprite = _data.iconReward;
    co_return;
}

void ModalRewardAdsCampaign::OnConfirm() {
    if (std::exchange(_isConfirmed, true)) return;
    PlayerService::AdsService().ShowAd(
        [onClick = _data.onClick](bool isWatched) {
            if (isWatched && onClick) onClick(true);
        },
        AdPlacementType::campaign_bonus_slot);
    UIService::CloseModal(GetObject());
}

void ModalRewardAdsCampaign::DidPopExit(const Args&) {
    if (!_isConfirmed && _data.onClick) _data.onClick(false);
}

// ---- the save slot ----

Task<> ModalSaveSlotAds::Initialize(const Args& args) {
    confirmBtn->onClick.Listen(*this, [this] { OnConfirm(); });
    if (const auto* isTutorial = args.Find<bool>(0)) _isShowingTutorial = *isTutorial;
    ShowPrice();
    WorldMessenger::Listen<ActiveRemoveAdMessage>(*this, [this] { ShowPrice(); });
    co_return;
}

// The sign for a video is hidden for players without ads, and in the tutorial, where the slot is free. The
// tutorial also hides the offer to remove ads.
void ModalSaveSlotAds::ShowPrice() const {
    imgIconAds->SetActive(!_isShowingTutorial && !PlayerService::AdsService().CanActiveRemoveAd());
    if (_isShowingTutorial) removeAdsPack->SetActive(false);
}

void ModalSaveSlotAds::OnConfirm() {
    auto open = [window = Handle<ModalSaveSlotAds>(this)](bool isWatched) {
        if (!isWatched) return;
        WorldMessenger::Pub(UnlockSaveSLot());
        if (window) UIService::CloseModal(window->GetObject());
    };
    if (_isShowingTutorial) return open(true);
    PlayerService::AdsService().ShowAd(open, AdPlacementType::save_slot_campaign);
}
