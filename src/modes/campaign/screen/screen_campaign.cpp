#include "modes/campaign/screen/screen_campaign.h"

#include "base/messenger.h"
#include "battle/fighters/mode/battle_messages.h"
#include "core/text/localize_service.h"
#include "economy/money/currency_ui.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/speed/x2_speed_service.h"
#include "windows/service/ui_service.h"

Task<> ScreenCampaign::Initialize(const Args& args) {
    _campaignService = &Single<CampaignService>();
    co_await ScreenWaves::Initialize(args);
    btnBattle->onClick.Listen(*this, [this] { OnBattle(); });
    btnBattle->onRefused.Listen(*this, [this] {
        if (perSecond[WeaponEffectType::ATTACK] <= 0) UIService::ShowRefusal(Localized("battle_unarmed"));
    });
    btnRerollFree->onClick.Listen(*this, [this] { OnReroll(); });
    btnRerollGold->onClick.Listen(*this, [this] { OnReroll(); });
    btnRerollAds->onClick.Listen(*this, [this] { OnRerollAds(); });
    WorldMessenger::Listen<EnterWayMessage>(*this, &ScreenCampaign::OnChestOpen);
    WorldMessenger::Listen<StatPreviewMessage>(*this, &ScreenCampaign::OnStatPreview);
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == MoneyType::gold) CheckStageReroll();
    });
    WorldMessenger::Listen<PayCampaignMessage>(*this, [this](const PayCampaignMessage& message) {
        deathCoinCurrency->Find<CurrencyUI>()->Withhold(message.coins);
    });
    WorldMessenger::Listen<ShowBossHealthMessage>(*this, [this] { gemCurrency->SetActive(true); });
    hideWhenOpenChest->SetActive(false);
    gemCurrency->SetActive(false);
    uiShopCampaign->GetObject().SetActive(false);
    btnBattle->SetInteractable(false);
    waveCampaignUI->Init(*_campaignService);
    speedButton->SetActive(!_campaignService->IsLevelTutorial());
    tutorial->Init(*GetObject().FindInChildren<ItemGridCampaign>());
    tutorial->onChange.Listen(*this, [this] {
        CheckBattle();
        CheckStageReroll();
    });
    ShowWave();
    CheckStageReroll();
}

void ScreenCampaign::ShowWave() {
    txtWave->SetText(fmt::format("{} {}/{}", Localized("wave"), _campaignService->CurrentWave(),
                                 _campaignService->NumberWave()));
    progressWave->SetValue(0);
}

void ScreenCampaign::ShowNextStop(int icon) {
    for (int index = 0; const auto& sign : iconsMoveToBonus) sign->SetActive(index++ == icon);
}

Task<> ScreenCampaign::SlidePanel(bool isFight, float seconds) {
    _pan.Kill();
    _pan = TweenValue(Life(), mergeObj->position.y, isFight ? fightY : mergeY, seconds,
                      [this](float now) { mergeObj->position.y = now; });
    _pan.SetEase(Ease::linear);
    co_await _pan.Finished();
    if (!isFight) co_return;
    hideWhenOpenChest->SetActive(false);
    ShowLowHealth({});
}

// ---- the merchant between the waves ----

// The shop lies over the bag.
void ScreenCampaign::OnEnterShopCampaign() {
    ShowWave();
    hideWhenOpenChest->SetActive(false);
    gemCurrency->SetActive(true);
}

void ScreenCampaign::ShowShop() {
    uiShopCampaign->GetObject().SetActive(true);
    uiShopCampaign->FillDataShopItems([this] { LeaveShop(); });
}

void ScreenCampaign::LeaveShop() {
    ShowNextStop(0);
    uiShopCampaign->GetObject().SetActive(false);
    gemCurrency->SetActive(false);
}
