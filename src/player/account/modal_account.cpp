#include "player/account/modal_account.h"

#include "core/text/localize_service.h"
#include "engine/input.h"
#include "platform/cloud_folder.h"
#include "player/account/account_service.h"
#include "player/login/login_service.h"
#include "player/save/player_service.h"
#include "windows/service/ui_service.h"

Task<> ModalAccount::Initialize(const Args&) {
    WorldMessenger::Listen<BindingSuccessMessage>(*this, &ModalAccount::ShowLinks);
    googleBindingBtn->onClick.Listen(*this, [this] { OnClickBinding(AuthMethod::LOGIN_GOOGLE).Forget(); });
    appleBindingBtn->onClick.Listen(*this, [this] { OnClickBinding(AuthMethod::LOGIN_APPLE).Forget(); });
    deleteAccountBtn->onClick.Listen(*this, AskToDelete);
    ShowLinks();
    Update(0);
    // These two are not offered yet.
    appleBindingBtn->GetObject().SetActive(false);
    deleteAccountBtn->GetObject().SetActive(false);
    co_return;
}

void ModalAccount::Update(float) {
    bool isBusy = Single<AccountService>().IsBusy();
    deletingObj->SetActive(isBusy);
    links->alpha = isBusy ? 0 : 1;
}

void ModalAccount::ShowLinks() {
    ShowLink(*googleBindingBtn, AuthBinding::google, "Google");
    ShowLink(*appleBindingBtn, AuthBinding::apple, "Apple");
    bool isLinked = PlayerAuthService::IsAccountConnected(AuthBinding::google) ||
                    PlayerAuthService::IsAccountConnected(AuthBinding::apple);
    const char* hint = isLinked ? "account_linked_hint" : "account_hint";
    hintTxt->SetText(Localized(Single<CloudFolder>().IsShared() ? hint : "account_here_hint"));
}

void ModalAccount::ShowLink(BaseButtonUI& button, AuthBinding binding, std::string name) {
    bool isConnected = PlayerAuthService::IsAccountConnected(binding);
    // "Try again" if the player is signed in, but the save in the cloud was not read or not chosen yet.
    bool isDone = isConnected && PlayerService::PlayerAuthService().IsSelectedConflictData();
    if (isConnected) name = isDone ? Localized(LocalizeConstant::CONNECTED) : Localized("try_again");
    button.SetButtonName(std::move(name));
    button.SetInteractable(!isDone);
}

Task<> ModalAccount::OnClickBinding(int authMethod) {
    Handle<ModalAccount> window(this);
    AccountService::Answer answer = co_await Single<AccountService>().Bind(authMethod);
    if (!answer) co_return;
    if (window) window->ShowLinks();  // the sign-in can have worked although the rest failed
    bool isConflicted = answer->LogicCode == LogicCode::DATA_CONFLICTED;
    if (answer->LogicCode != LogicCode::SUCCESS && !isConflicted) {
        UIService::ShowLogicCodePopup(ToNumber(answer->LogicCode));
        co_return;
    }
    WorldMessenger::Pub(BindingSuccessMessage());
    if (isConflicted) co_await ShowConflict();
    // Closes the settings below. If the player has closed this window in the meantime, something else could
    // be there.
    if (window) co_await UIService::CloseModalAsync(false);
    UIService::ShowToastNotification(Localized(LocalizeConstant::LOGIN_SUCCESS));
}

Task<> ModalAccount::ShowConflict() {
    return UIService::OpenActivity(ActivityType::activity_data_conflict_select,
                                   Args(std::function<void()>(OnFinishSelectConflictData)),
                                   {.layer = UiConstant::ActivityLoading, .playAnimation = false});
}

void ModalAccount::OnFinishSelectConflictData() {
    constexpr bool readSaveAgain = true;
    UIService::OpenActivity(ActivityType::activity_reload_game, Args(readSaveAgain),
                            {.layer = UiConstant::ActivityLoading})
        .Forget();
    UIService::HideActivity(ActivityType::activity_data_conflict_select, true, UiConstant::ActivityLoading)
        .Forget();
    // The tower also leads here: then its window and the settings are open in these layers.
    UIService::CloseAllModals(UiConstant::Modals);
    UIService::CloseAllModals(UiConstant::ModalPreview);
    UIService::CloseAllActivitiesAsync().Forget();
}

void ModalAccount::AskToDelete() {
    UIService::OpenModalPopupWarning([] { DeleteAccount().Forget(); },
                                     Localized(LocalizeConstant::CONFIRM_DELETE_ACCOUNT))
        .Forget();
}

Task<> ModalAccount::DeleteAccount() {
    AccountService::Answer answer = co_await Single<AccountService>().DeleteAccount();
    if (!answer) co_return;
    if (answer->LogicCode == LogicCode::SUCCESS) {
        OnDeleteSucceed();
    } else {
        UIService::ShowLogicCodePopup(ToNumber(answer->LogicCode));
    }
}

// Nothing is saved any more, so every way out of this window quits the game, even a tap beside it.
void ModalAccount::OnDeleteSucceed() {
    auto quit = [] { Single<Input>().Add({.kind = InputEvent::Kind::Quit}); };
    UIService::OpenModalPopupConfirm(
        quit, Localized(LocalizeConstant::NEED_REOPEN_APP),
        {.onClickNo = quit, .haveNoButton = false, .layerModal = UiConstant::ModalNotification})
        .Forget();
}
