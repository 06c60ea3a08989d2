#include "modes/campaign/screen/activity_booster_campaign.h"

#include "base/messenger.h"
#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "economy/ads/ads_service.h"
#include "growth/heroes/hero_service.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/campaign/run/booster_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "windows/service/ui_service.h"

Task<> ActivityBoosterCampaign::Initialize(const Args&) {
    btnClose->onClick.Listen(*this, [this] { OnClose(); });
    iconHero->sprite =
        LoadSpriteService::LoadHeroIconCampaign(PlayerService::HeroService().GetHeroEquipped());
    for (auto& card : _boostersCampaignUI) {
        // The highest level of a weapon.
        if (card->type == BoosterType::level_max_item_start) {
            card->txtValue->SetText(Localized(LocalizeConstant::LV_X, 3));
        }
        card->btnBooster->onClick.Listen(*this, [this, type = card->type] { SelectedBooster(type); });
    }
    co_return;
}

// The player can press nothing else while the video runs.
void ActivityBoosterCampaign::SetInteractable(bool canPress) {
    btnClose->SetInteractable(canPress, false);
    for (auto& card : _boostersCampaignUI) card->btnBooster->SetInteractable(canPress, false);
}

void ActivityBoosterCampaign::SelectedBooster(BoosterType boosterType) {
    SetInteractable(false);
    PlayerService::AdsService().ShowAd(
        [window = Handle<ActivityBoosterCampaign>(this), boosterType](bool isWatched) {
            if (!window) return;
            if (isWatched) return window->OnBoosterWatched(boosterType);
            window->SetInteractable(true);
        },
        AdPlacementType::campaign_booster);
}

void ActivityBoosterCampaign::OnBoosterWatched(BoosterType boosterType) {
    if (_isClosed) return;
    auto& campaign = PlayerService::CampaignService();
    PlayerService::BoosterService().ActiveBoosterEffect(ToNumber(boosterType));
    campaign.ActiveBooster(ToNumber(boosterType));
    FirebaseTracker::LogBattleAd(campaign.CurrentLevel(), "campaign_booster", ToText(boosterType));
    OnClose();
}

bool ActivityBoosterCampaign::GoBack() {
    if (btnClose->IsInteractable()) OnClose();
    return true;
}

// A second call does nothing.
void ActivityBoosterCampaign::OnClose() {
    if (std::exchange(_isClosed, true)) return;
    UIService::HideActivity(ActivityType::activity_booster_campaign, false).Forget();
    WorldMessenger::Pub(MoveToStartGameMessage());
}
