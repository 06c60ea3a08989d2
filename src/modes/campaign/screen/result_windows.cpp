#include "modes/campaign/screen/result_windows.h"

#include "base/messenger.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "economy/ads/ads_service.h"
#include "economy/money/money_service.h"
#include "economy/rewards/preview_service.h"
#include "economy/rewards/resource_service.h"
#include "growth/heroes/hero_service.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/campaign/screen/screen_campaign.h"
#include "modes/waves/result_music.h"
#include "windows/service/ui_service.h"

namespace {

const Sprite* HeroPortrait() {
    return LoadSpriteService::LoadHeroIconCampaign(PlayerService::HeroService().GetHeroEquipped());
}

// Reports steps of the very first battle.
void ReportTutorial(int stepId, std::string_view stepName) {
    if (PlayerService::CampaignService().IsLevelTutorial()) FirebaseTracker::LogTutorial(stepId, stepName);
}

}

// ---- the result of a run ----

Task<> ActivityResultCampaign::Initialize(const Args& args) {
    CampaignService& campaign = PlayerService::CampaignService();
    PreviewService::ForceClosePreview();
    PlayResultMusic(*this, Sound());
    ReportTutorial(13, "step_7");
    iconHero->sprite = HeroPortrait();
    txtChapter->SetText(CampaignService::GetChapterText(campaign.CurrentLevel()));
    txtProgress->SetText(Localized("progress_x", campaign.CurrentWave() - 1, campaign.NumberWave()));
    _rewrard = campaign.RunReward();
    ShowBalance(PlayerService::MoneyService().GetMoney(MoneyType::death_coin) - _rewrard.Quantity);

    // This window has its own counter.
    if (auto* screen = UIService::GetScreen<ScreenCampaign>(ScreenType::screen_campaign)) {
        screen->HideDeathCoin();
    }

    OnOpen(args);
    int withVideo = TIMES_WITH_VIDEO * _rewrard.Quantity;
    btnNormal->SetButtonName(fmt::format("{} {}", Localized("get"), _rewrard.Quantity));
    btnAds->SetButtonName(fmt::format("{} {}", Localized("get"), withVideo));
    itemReward->FillData(_rewrard.ResourceType, _rewrard.Id, withVideo);
    btnNormal->onClick.Listen(*this, [this] { ClaimNormal(); });
    btnAds->onClick.Listen(*this, [this] { ClaimWithVideo(); });
    co_return;
}

void ActivityResultCampaign::SetButtons(bool canClaim) {
    btnNormal->SetInteractable(canClaim);
    btnAds->SetInteractable(canClaim);
}

bool ActivityResultCampaign::GoBack() {
    if (btnNormal->IsInteractable()) ClaimNormal();
    return true;
}

void ActivityResultCampaign::ClaimNormal() {
    SetButtons(false);
    ReportTutorial(15, "step_8_no_thanks");
    PlayerService::CampaignService().SetTutDone();
    FlyAndCount(_rewrard.Quantity);
}

void ActivityResultCampaign::ClaimWithVideo() {
    SetButtons(false);
    ReportTutorial(14, "step_8_ads");
    PlayerService::CampaignService().SetTutDone();
    auto onWatched = [this, window = Handle(*this), reward = _rewrard](bool isWatched) {
        if (isWatched) {
            ResourceItem bonus = reward;
            bonus.Quantity *= TIMES_WITH_VIDEO - 1;
            ResourceService::Add(bonus, EarnSource::campaign, "", ResourceFromType::ads, false);
        }
        if (!window) return;
        if (isWatched) {
            FlyAndCount(TIMES_WITH_VIDEO * reward.Quantity);
        } else {
            SetButtons(true);
        }
    };
    PlayerService::AdsService().ShowAd(std::move(onWatched), Placement());
}

void ActivityResultCampaign::FlyAndCount(int value) {
    WorldMessenger::Pub(ItemFlyMessage{.icon = LoadSpriteService::LoadMoneySprite(MoneyType::death_coin),
                                       .startPos = imgMainCurrency->GetObject().WorldPosition(),
                                       .endPos = imgCurrency->GetObject().WorldPosition(),
                                       .callback = [window = Handle(*this), value] {
                                           if (window) window->CountUp(value);
                                       }});
}

void ActivityResultCampaign::CountUp(int value) {
    constexpr float counting = 0.75f;
    blockRaycast->SetActive(true);
    _count = TweenValue(Life(), _currentValue, _currentValue + value, counting,
                        [this](int balance) { ShowBalance(balance); });
    _count.SetClock(TimeKind::Real).OnComplete([this] { Leave(); });
}

void ActivityResultCampaign::ShowBalance(int value) {
    _currentValue = value;
    txtValueDeathCoin->SetText(UtilityGame::ToSuffixString(value, true));
}

void ActivityWinCampaign::Leave() {
    UIService::HideActivity(ActivityType::activity_win_campaign).Forget();
    Single<GameplayModeController>().CloseGameplayMode(true);
}

void ActivityLoseCampaign::OnOpen(const Args& args) {
    const CampaignService& campaign = PlayerService::CampaignService();
    _isEnableModeGame = !args.Find<bool>(0);
    progressCampaign->SetValue(static_cast<float>(campaign.CurrentWave() - 1) /
                               static_cast<float>(std::max(campaign.NumberWave(), 1)));
}

void ActivityLoseCampaign::Leave() {
    UIService::HideActivity(ActivityType::activity_lose_campaign).Forget();
    if (_isEnableModeGame) {
        UIService::CloseAllModals();
        Single<GameplayModeController>().CloseGameplayMode(true);
    } else {
        UIService::PubShowMainMenuScreen();
    }
}

// ---- revival ----

Task<> ActivityReviveCampaign::Initialize(const Args&) {
    iconHero->sprite = HeroPortrait();
    btnRevive->onClick.Listen(*this, [this] { Revive(); });
    btnNo->onClick.Listen(*this, [this] { GiveUp(); });
    co_return;
}

void ActivityReviveCampaign::SetButtons(bool canChoose) {
    btnNo->SetInteractable(canChoose);
    btnRevive->SetInteractable(canChoose);
}

void ActivityReviveCampaign::Revive() {
    SetButtons(false);
    auto onWatched = [window = Handle(*this)](bool isWatched) {
        if (isWatched) {
            UIService::HideActivity(ActivityType::activity_revive_campaign).Forget();
            PlayerService::CampaignService().ReviveHero();
        } else if (window) {
            window->SetButtons(true);
        }
    };
    PlayerService::AdsService().ShowAd(std::move(onWatched), AdPlacementType::revive_hero);
}

void ActivityReviveCampaign::GiveUp() {
    SetButtons(false);
    UIService::HideActivity(ActivityType::activity_revive_campaign).Forget();
    PlayerService::CampaignService().OnLoseStage();
    UIService::OpenActivity(ActivityType::activity_lose_campaign).Forget();
    WorldMessenger::Pub(FailCampaignMessage());
}
