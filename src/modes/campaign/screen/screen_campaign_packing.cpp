#include "base/messenger.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "core/assets/path_constants.h"
#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "engine/frame_loop.h"
#include "modes/bag/fx_text.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/campaign/screen/screen_campaign.h"

// What the player can do between two fights.

// ---- a chest ----

// After a restart in the middle of a fight, the rerolls of this wave are used up.
void ScreenCampaign::OnChestOpen(const EnterWayMessage& message) {
    _hasRerolls = message.chest.idChest >= 0 || !_campaignService->Run().isBattle;
    ShowWave();
    hideWhenOpenChest->SetActive(false);
}

void ScreenCampaign::TakeItems(const EnterWayMessage& message) {
    ShowWhatChestHolds(message.chest.idChest);
    StopRerollHint();
    _timeWaitToPlay = 0;
    _campaignService->itemGrid->EnterWay(message, chestsOpen->WorldPosition());
    CheckStageReroll();
    hideWhenOpenChest->SetActive(true);
    gemCurrency->SetActive(false);
    CheckBattle();
    int wave = _campaignService->CurrentWave();
    bool isSignShown = _campaignService->IsDoneTutReroll() && wave < _campaignService->NumberWave();
    ShowNextStop(!isSignShown ? NO_STOP : CampaignService::CanMoveShopNextWave(wave) ? 1 : 0);
}

// The first chest is no surprise, and a continued run has already emptied its chest.
void ScreenCampaign::ShowWhatChestHolds(int idChest) const {
    constexpr int noLevel = -1;
    constexpr float seconds = 1;
    AudioUtils::PlayUISound(AudioClipName::chest_open).Forget();
    if (idChest < 0) return;
    bool isExplained = _campaignService->IsActiveTutorial1() || _campaignService->IsActiveTutorial2();
    // In the first lessons the name would cover their text.
    if (idChest > 0 && !isExplained) FxText::Spawn(*chestsOpen, TypeFxText::LuckyChest, noLevel);
    GameplayHelper::SpawnVfx(std::string(PathConstants::SPAWN_ITEM_VFX), chestsOpen->WorldPosition(),
                             *chestsOpen->Parent(), seconds);
}

// ---- numbers ----

void ScreenCampaign::OnChangeStat(const ChangeStatMessage& message) {
    HidePreview();
    ScreenWaves::OnChangeStat(message);
    CheckBattle();
}

void ScreenCampaign::CheckBattle() {
    bool canPack = Single<GameplayModeController>().CanMerge() && tutorial->CanActiveButtonBattle();
    btnBattle->SetInteractable(canPack && perSecond[WeaponEffectType::ATTACK] > 0);
}

void ScreenCampaign::OnStatPreview(const StatPreviewMessage& message) {
    constexpr Color rising{189 / 255.0f, 1, 140 / 255.0f, 1}, falling{1, 123 / 255.0f, 123 / 255.0f, 1};
    HidePreview();
    for (const auto& [type, value] : message.dtStats) {
        // Shows exactly how much the number beside it will change. No value falls below 0.
        float change = Shown(std::max(perSecond[type] + value, 0.0f)) - Shown(perSecond[type]);
        if (change == 0) continue;
        Label& text = type == WeaponEffectType::ATTACK   ? *txtChangeDame
                      : type == WeaponEffectType::SHIELD ? *txtChangeArmor
                                                         : *txtChangeHealth;
        text.SetText(fmt::format("{:+.6g}", Shown(change)));
        text.color = change > 0 ? rising : falling;
        text.GetObject().SetActive(true);
    }
}

void ScreenCampaign::HidePreview() {
    for (const auto& text : {txtChangeDame, txtChangeArmor, txtChangeHealth}) {
        text->GetObject().SetActive(false);
    }
}

// A requested video pauses the game at once, but covers this button only in the next frame. An extra item in
// the bag is not paid for until its video has ended.
void ScreenCampaign::OnBattle() {
    bool isPaused = Single<FrameLoop>().TimeScale() == 0;
    if (isPaused || !Single<GameplayModeController>().CanMerge()) return;
    HidePreview();
    StopRerollHint();
    btnBattle->SetInteractable(false);
    _campaignService->OnFight();
    CheckStageReroll();
    ShowNextStop(NO_STOP);
}

// ---- rerolls ----

// Players who cannot pay can press the gold button, too, and are told why. This also runs during a fight,
// because gold still comes in.
void ScreenCampaign::CheckStageReroll() {
    bool isFree = _campaignService->CanRerollFree(), canPack = Single<GameplayModeController>().CanMerge();
    btnRerollFree->GetObject().SetActive(_hasRerolls && isFree);
    btnRerollGold->GetObject().SetActive(_hasRerolls && !isFree);
    btnRerollAds->GetObject().SetActive(_hasRerolls);
    btnRerollFree->SetInteractable(canPack && tutorial->CanReroll());
    btnRerollGold->SetInteractable(canPack && tutorial->CanReroll());
    btnRerollAds->SetInteractable(canPack && _campaignService->IsDoneTutReroll() &&
                                  _campaignService->CanRerollAds());
    txtFreeRoll->SetText(Localized("free_roll", _campaignService->Run().currentRerollFree));
    txtGoldReroll->SetText(std::to_string(_campaignService->GetGoldReroll()));
    txtGoldReroll->SetRole(_campaignService->CanRerollGold() ? ColorRole::light : ColorRole::down);
}

// Ignores a second tap at once: it would pay for weapons that the player has not seen.
void ScreenCampaign::OnReroll() {
    constexpr double glance = 0.25;
    if (Single<FrameLoop>().RealTime() < _lastReroll + glance) return;
    HidePreview();
    StopRerollHint();
    _campaignService->CheckRerollItem([this, screen = Handle(*this)] {
        if (!screen) return;
        _lastReroll = Single<FrameLoop>().RealTime();
        CheckStageReroll();
    });
}

void ScreenCampaign::OnRerollAds() {
    HidePreview();
    _campaignService->RerollItemAds([this, screen = Handle(*this)] {
        if (screen) CheckStageReroll();
    });
}

void ScreenCampaign::StopRerollHint() {
    btnRerollFree->HideAnim();
    btnRerollGold->HideAnim();
}

// Once a run, a reroll button moves if the player has waited for a long time.
void ScreenCampaign::Update(float seconds) {
    if (_isShowAnim || !_campaignService || !Single<GameplayModeController>().CanMerge()) return;
    if (_campaignService->IsLevelTutorial()) return;
    _timeWaitToPlay += seconds;
    if (_timeWaitToPlay < timeCheckShowAnimRoll) return;
    _timeWaitToPlay = 0;
    bool isFree = _campaignService->CanRerollFree();
    if (!isFree && !_campaignService->CanRerollGold()) return;
    _isShowAnim = true;
    (isFree ? btnRerollFree : btnRerollGold)->ShowAnim();
}
