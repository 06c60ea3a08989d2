#include "platform/cloud_folder.h"
#include "player/account/account_service.h"
#include "player/login/login_service.h"
#include "player/save/player_auth_service.h"
#include "player/settings/modal_setting.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

void Open(ModalType modal) {
    UIService::OpenModalAsync(modal, {}, {.modalLayer = UiConstant::ModalPreview}).Forget();
}

// Opens the settings with all buttons. Some appear in the game only if there are links and rewards.
Task<> OpenFullSettings() {
    co_await UIService::OpenModalAsync(ModalType::modal_setting);
    auto* settings = UIService::GetModal<ModalSetting>(ModalType::modal_setting);
    if (!settings) co_return;  // another window was just opening
    for (Component* button :
         {settings->supportBtn.Get(), settings->policyBtn.Get(), settings->communityBtn.Get()}) {
        button->GetObject().SetActive(true);
    }
    settings->rewardCommunity->SetActive(true);
    settings->vibrateBtn->Initialize(false);
}

void OpenBusyAccount() {
    Open(ModalType::modal_account);
    if (PlayerAuthService::IsAccountConnected(AuthBinding::google)) return;
    Single<CloudFolder>().behaviours["google"] = CloudFolder::Behaviour::Slow;
    Single<AccountService>().Bind(AuthMethod::LOGIN_GOOGLE).Forget();
}

Task<> OpenLinkedAccount() {
    if (!PlayerAuthService::IsAccountConnected(AuthBinding::google)) {
        co_await Single<AccountService>().Bind(AuthMethod::LOGIN_GOOGLE);
    }
    Open(ModalType::modal_account);
}

const AddSamples settings({
    {"modal_setting", [] { OpenFullSettings().Forget(); }},
    {"modal_select_language", [] { Open(ModalType::modal_select_language); }},
    {"modal_coupon", [] { Open(ModalType::modal_coupon); }},
    {"modal_account", [] { Open(ModalType::modal_account); }},
    {"modal_account_busy", OpenBusyAccount},
    {"modal_account_linked", [] { OpenLinkedAccount().Forget(); }},
});

}
