#include "modes/campaign/screen/screen_campaign.h"

#include "base/messenger.h"
#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "economy/money/money_service.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/speed/x2_speed_service.h"
#include "windows/service/ui_service.h"

Task<> ScreenCampaign::Initialize(const Args&) {
    _campaignService = &Single<CampaignService>();
    const ManagerModeBase* mode = ManagerModeBase::instance();
    const PlayerBridge* hero = mode ? mode->Player.Get() : nullptr;
    _playerMaxHealth = hero ? UtilityGame::ToInt(hero->CharacterStatsBridge->GetStat(StatType::health)) : 0;
    BindButtons();
    ListenToBattle();
    HideLowHPEffect();
    hideWhenOpenChest->SetActive(false);
    gemCurrency->SetActive(false);
    uiShopCampaign->GetObject().SetActive(false);
    btnBattle->SetInteractable(false);
    waveCampaignUI->Init(*_campaignService);
    speedButton->SetActive(!_campaignService->IsLevelTutorial() &&
                           PlayerService::X2SpeedService().CanChangeSpeed());
    tutorial->Init(*GetObject().FindInChildren<ItemGridCampaign>());
    tutorial->onChange.Listen(*this, [this] {
        CheckBattle();
        CheckStageReroll();
    });
    ShowWave();
    CheckStageReroll();
    co_return;
}

void ScreenCampaign::BindButtons() {
    btnBattle->onClick.Listen(*this, [this] { OnBattle(); });
    btnRerollFree->onClick.Listen(*this, [this] { OnReroll(); });
    btnRerollGold->onClick.Listen(*this, [this] { OnReroll(); });
    btnRerollAds->onClick.Listen(*this, [this] { OnRerollAds(); });
    btnSetting->onClick.Listen(*this, [] { Pause(); });
    auto bindCheat = [this](BaseButtonUI& button, void (ManagerModeBase::*cheat)()) {
        button.onClick.Listen(*this, [cheat] {
            if (ManagerModeBase* mode = ManagerModeBase::instance()) (mode->*cheat)();
        });
    };
    bindCheat(*btnCheatWin, &ManagerModeBase::CheatWinMode);
    bindCheat(*btnCheatWinWave, &ManagerModeBase::CheatWinWave);
    bindCheat(*btnCheatLose, &ManagerModeBase::CheatLoseMode);
    bindCheat(*btnCheatHeroDead, &ManagerModeBase::CheatHeroDead);
}

void ScreenCampaign::Pause() { UIService::OpenModalAsync(ModalType::modal_stat_campaign).Forget(); }

// Only when a finger could do it: the run may be over, or a question stand open.
bool ScreenCampaign::GoBack() {
    const Object& button = btnSetting->GetObject();
    const TouchTarget* target = Single<Touches>().FindTarget(button.Find<UiRect>()->WorldBox().Center());
    if (target && target->GetObject().IsInside(button)) Pause();
    return true;
}

void ScreenCampaign::ListenToBattle() {
    WorldMessenger::Listen<EnterWayMessage>(*this, &ScreenCampaign::OnChestOpen);
    WorldMessenger::Listen<ChangeStatMessage>(*this, &ScreenCampaign::OnChangeStat);
    WorldMessenger::Listen<StatPreviewMessage>(*this, &ScreenCampaign::OnStatPreview);
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == MoneyType::gold) CheckStageReroll();
    });
    WorldMessenger::Listen<PlayerTakeDamageMessage>(*this, &ScreenCampaign::ShowLowHealth);
    WorldMessenger::Listen<ShowBossHealthMessage>(*this, [this] { gemCurrency->SetActive(true); });
}

void ScreenCampaign::ShowWave() {
    txtWave->SetText(fmt::format("{} {}/{}", Localized("wave"), _campaignService->CurrentWave(),
                                 _campaignService->NumberWave()));
    progressWaveCampaign->SetValue(0);
}

void ScreenCampaign::SetProgressWin(float progress) {
    constexpr float seconds = 0.5f;
    progressWaveCampaign->TweenTo(std::clamp(progress, 0.0f, 1.0f), seconds);
}

void ScreenCampaign::ShowNextStop(int icon) {
    for (int index = 0; const auto& sign : iconsMoveToBonus) sign->SetActive(index++ == icon);
}

void ScreenCampaign::SlidePanel(float y, std::function<void()> onDone) {
    constexpr float seconds = 0.7f;
    _pan.Kill();
    _pan = TweenValue(Life(), mergeObj->position.y, y, seconds,
                      [this](float now) { mergeObj->position.y = now; });
    _pan.SetEase(Ease::linear).OnComplete(std::move(onDone));
}

// ---- the merchant on the way ----

// His stall stands before the bag.
void ScreenCampaign::OnEnterShopCampaign() {
    ShowWave();
    hideWhenOpenChest->SetActive(false);
    gemCurrency->SetActive(true);
    SlidePanel(mergeY, [this] {
        uiShopCampaign->GetObject().SetActive(true);
        uiShopCampaign->FillDataShopItems([this] { LeaveShop(); });
    });
}

void ScreenCampaign::LeaveShop() {
    ShowNextStop(0);
    uiShopCampaign->GetObject().SetActive(false);
    gemCurrency->SetActive(false);
    SlidePanel(fightY);
}

// ---- fighting ----

void ScreenCampaign::OnBattle() {
    constexpr float pause = 0.7f;
    GameplayModeController& controller = Single<GameplayModeController>();
    if (!controller.CanMerge()) return;
    HidePreview();
    StopRerollHint();
    btnBattle->SetInteractable(false);
    _campaignService->OnFight();
    controller.IsMoving = true;
    CheckStageReroll();
    ShowNextStop(NO_STOP);
    Single<Delays>().After(*this, pause, [this] { SlidePanel(fightY, [this] { BeginFight(); }); });
}

void ScreenCampaign::BeginFight() {
    GameplayModeController& controller = Single<GameplayModeController>();
    controller.IsMoving = false;
    controller.IsFight = true;
    PlayerService::X2SpeedService().ResumeGamePlay();
    hideWhenOpenChest->SetActive(false);
    ShowLowHealth();
}

// From a third of his health on, the redder the less he has left.
void ScreenCampaign::ShowLowHealth() {
    constexpr float low = 0.3f, most = 0.3f, seconds = 0.1f;
    const ManagerModeBase* mode = ManagerModeBase::instance();
    if (!mode || !mode->Player) return;
    float threshold = static_cast<float>(_playerMaxHealth) * low;
    auto health = static_cast<float>(mode->Player->CharacterStatsBridge->GetCurrentHealthInt());
    bool isLow = threshold > 0 && health <= threshold;
    if (isLow) lowHpEffect->GetObject().SetActive(true);
    if (!lowHpEffect->GetObject().IsActiveSelf()) return;
    _tween.Kill();
    _tween =
        TweenValue(Life(), lowHpEffect->alpha, isLow ? std::clamp(1 - health / threshold, 0.0f, most) : 0.0f,
                   seconds, [this](float alpha) { lowHpEffect->alpha = alpha; });
    if (!isLow) _tween.OnComplete([this] { HideLowHPEffect(); });
}

void ScreenCampaign::HideLowHPEffect() {
    _tween.Kill();
    lowHpEffect->alpha = 0;
    lowHpEffect->GetObject().SetActive(false);
}
