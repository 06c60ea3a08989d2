#include "modes/campaign/screen/screen_campaign.h"

#include "base/messenger.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/campaign/run/campaign_service.h"
#include "windows/service/ui_service.h"

Task<> ScreenCampaign::Initialize(const Args&) {
    _campaignService = &Single<CampaignService>();
    btnBattle->onClick.Listen(*this, [this] { OnBattle(); });
    btnSetting->onClick.Listen(*this,
                               [] { UIService::OpenModalAsync(ModalType::modal_stat_campaign).Forget(); });
    WorldMessenger::Listen<EnterWayMessage>(*this, &ScreenCampaign::OnChestOpen);
    WorldMessenger::Listen<ChangeStatMessage>(*this, &ScreenCampaign::OnChangeStat);
    WorldMessenger::Listen<StatPreviewMessage>(*this, &ScreenCampaign::OnStatPreview);
    hideWhenOpenChest->SetActive(false);
    btnBattle->SetInteractable(false);
    waveCampaignUI->Init(*_campaignService);
    ShowWave();
    co_return;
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

void ScreenCampaign::SlidePanel(float y, std::function<void()> onDone) {
    constexpr float seconds = 0.7f;
    TweenValue(Life(), mergeObj->position.y, y, seconds, [this](float now) { mergeObj->position.y = now; })
        .SetEase(Ease::linear)
        .OnComplete(std::move(onDone));
}

// He has nothing to sell yet.
void ScreenCampaign::OnEnterShopCampaign() { WorldMessenger::Pub(ExitShopMessage()); }

// ---- packing ----

void ScreenCampaign::OnChestOpen(const EnterWayMessage& message) {
    ShowWave();
    SlidePanel(mergeY, [this, message] {
        Single<GameplayModeController>().IsMoving = false;
        _campaignService->itemGrid->EnterWay(message);
        hideWhenOpenChest->SetActive(true);
        btnBattle->SetInteractable(true);
    });
}

namespace {

// A small effect must not read as none.
int Shown(float value) {
    int rounded = UtilityGame::ToInt(value);
    if (rounded != 0 || value == 0) return rounded;
    return value > 0 ? 1 : -1;
}

}

void ScreenCampaign::OnChangeStat(const ChangeStatMessage& message) {
    HidePreview();
    for (const auto& [type, value] : message.dtStats) _perSecond[type] = Shown(value);
    txtDame->SetText(std::to_string(_perSecond[WeaponEffectType::ATTACK]));
    txtArmor->SetText(std::to_string(_perSecond[WeaponEffectType::SHIELD]));
    txtHealth->SetText(std::to_string(_perSecond[WeaponEffectType::HEAL]));
    btnBattle->SetInteractable(_perSecond[WeaponEffectType::ATTACK] > 0);
}

void ScreenCampaign::OnStatPreview(const StatPreviewMessage& message) {
    constexpr Color rising{189 / 255.0f, 1, 140 / 255.0f, 1}, falling{1, 123 / 255.0f, 123 / 255.0f, 1};
    HidePreview();
    for (const auto& [type, value] : message.dtStats) {
        if (value == 0) continue;
        Label& text = type == WeaponEffectType::ATTACK   ? *txtChangeDame
                      : type == WeaponEffectType::SHIELD ? *txtChangeArmor
                                                         : *txtChangeHealth;
        int change = std::max(Shown(value), -_perSecond[type]);  // no number falls below 0
        text.SetText(fmt::format("{}{}", value > 0 ? "+" : "", change));
        text.color = value > 0 ? rising : falling;
        text.GetObject().SetActive(true);
    }
}

void ScreenCampaign::HidePreview() {
    for (const auto& text : {txtChangeDame, txtChangeArmor, txtChangeHealth}) {
        text->GetObject().SetActive(false);
    }
}

// ---- fighting ----

void ScreenCampaign::OnBattle() {
    HidePreview();
    btnBattle->SetInteractable(false);
    _campaignService->OnFight();
    Single<GameplayModeController>().IsMoving = true;
    constexpr float pause = 0.7f;
    Single<Delays>().After(*this, pause, [this] {
        SlidePanel(fightY, [this] {
            GameplayModeController& controller = Single<GameplayModeController>();
            controller.IsMoving = false;
            controller.IsFight = true;
            hideWhenOpenChest->SetActive(false);
        });
    });
}
