#include "player/settings/modal_setting.h"

#include "core/text/localize_service.h"
#include "engine/device.h"
#include "engine/tables.h"
#include "player/account/account_service.h"
#include "player/login/vl_firebase_remote_config.h"
#include "player/save/player_auth_service.h"
#include "player/settings/open_link.h"
#include "player/settings/setting_service.h"
#include "player/settings/setting_tables.h"
#include "windows/service/ui_service.h"
#include "words/feature_calls.h"

namespace {
const LinkConfigData& Links() { return Single<Tables>().Load<LinkConfigData>(); }
}

Task<> ModalSetting::Initialize(const Args&) {
    versionTxt->SetText("Ver " + Single<Device>().appVersion);
    WorldMessenger::Listen<BindingSuccessMessage>(*this, &ModalSetting::SetPlayerId);
    rewardCommunity->SetActive(Single<FeatureCalls>().CanClaimCommunityReward());
    SetPlayerId();
    InitSwitchBtn();
    RegisterEventButton();
    InitializeCouponBtn();
    InitializeLinks();
    co_return;
}

void ModalSetting::SetPlayerId() {
    const std::string& id = PlayerService::PlayerAuthService().GetPlayerId();
    playerIdTxt->SetText(id);
    player->SetActive(!id.empty());
}

void ModalSetting::InitSwitchBtn() {
    SettingService& setting = PlayerService::SettingService();
    soundBtn->Initialize(setting.IsEnableSoundEffect());
    musicBtn->Initialize(setting.IsEnableBmg());
    vibrateBtn->Initialize(setting.IsEnableVibration());
}

void ModalSetting::RegisterEventButton() {
    SettingService& setting = PlayerService::SettingService();
    soundBtn->OnValueChange.Listen(*this, [&setting](bool isOn) { setting.ChangeSoundEffect(isOn); });
    musicBtn->OnValueChange.Listen(*this, [&setting](bool isOn) { setting.ChangeBmg(isOn); });
    vibrateBtn->OnValueChange.Listen(*this, [&setting](bool isOn) { setting.ChangeVibration(isOn); });

    auto opens = [this](BaseButtonUI& button, ModalType modal) {
        button.onClick.Listen(*this, [modal] {
            UIService::OpenModalAsync(modal, {}, {.modalLayer = UiConstant::ModalPreview}).Forget();
        });
    };
    opens(*accountBtn, ModalType::modal_account);
    opens(*languageBtn, ModalType::modal_select_language);
    opens(*couponBtn, ModalType::modal_coupon);
    supportBtn->onClick.Listen(*this, [] { OpenLink(Links().feedback); });
    policyBtn->onClick.Listen(*this, [] { OpenLink(Links().privacyPolicy); });
    communityBtn->onClick.Listen(*this, [this] { OnClickedCommunityBtn(); });
    copyBtn->onClick.Listen(*this, [this] { OnClickedCopyBtn(); });
}

// Gift codes can be closed for one version of the game.
void ModalSetting::InitializeCouponBtn() {
    std::string closedFor = VlFirebaseRemoteConfig::GetStringValue(RemoteConfigParam::VERSION_DISABLE_COUPON);
    couponBtn->GetObject().SetActive(closedFor != Single<Device>().appVersion);
}

void ModalSetting::InitializeLinks() {
    supportBtn->GetObject().SetActive(!Links().feedback.empty());
    policyBtn->GetObject().SetActive(!Links().privacyPolicy.empty());
    communityBtn->GetObject().SetActive(!Links().community.empty());
}

void ModalSetting::OnClickedCommunityBtn() {
    FeatureCalls& calls = Single<FeatureCalls>();
    bool isGift = calls.CanClaimCommunityReward();
    if (isGift) calls.ClaimCommunityReward();
    rewardCommunity->SetActive(calls.CanClaimCommunityReward());
    OpenLink(Links().community, isGift);  // a toast would cover the gift
}

void ModalSetting::OnClickedCopyBtn() {
    Single<DeviceActions>().SetClipboard(playerIdTxt->Text());
    UIService::ShowToastNotification(Localized(LocalizeConstant::COPY_TO_CLIPBOARD));
}
