#include "player/save/full_disk_warning.h"

#include "core/text/localize_service.h"
#include "core/time/game_speed.h"
#include "engine/input.h"
#include "player/save/save_files.h"
#include "windows/dialogs/modal_pop_up_confirm.h"
#include "windows/service/ui_service.h"

namespace {

struct DiskWarnings {
    bool isWaiting = false;  // what the player knows about the save
    bool hasSeenWindow = false;
    bool isAsked = false;  // the question before quitting is open
};

// Pauses a battle behind the window.
Task<bool> Ask(std::string content, ConfirmOptions options) {
    GameSpeed::Hold hold;
    options.layerModal = UiConstant::ModalNotification;
    bool isYes = co_await UIService::AskPopupConfirm(std::move(content), std::move(options));
    co_return isYes;
}

Task<> AskToQuit() {
    bool isSure = co_await Ask(Localized("confirm_quit_unsaved"),
                               {.textYes = Localized("quit"), .textNo = Localized("cancel")});
    if (isSure) {
        Single<Input>().Add({.kind = InputEvent::Kind::Quit});
    } else {
        Single<DiskWarnings>().isAsked = false;
    }
}

// Answers the question before quitting with "no".
void CloseQuestion() {
    StackContainer* layer = UIController::FindStack(UiConstant::ModalNotification);
    auto* window = layer ? dynamic_cast<ModalPopUpConfirm*>(layer->Top()) : nullptr;
    if (window && window->content->Text() == Localized("confirm_quit_unsaved")) layer->TryDismiss();
}

}

// A disk can be full again and again. Only the first time opens a window.
void FullDiskWarning::Update() {
    DiskWarnings& told = Single<DiskWarnings>();
    bool isWaiting = Single<SaveFiles>().IsWaitingForRoom();
    if (!isWaiting) CloseQuestion();
    if (std::exchange(told.isWaiting, isWaiting) == isWaiting) return;
    if (!isWaiting) return UIService::ShowToastNotification(Localized("progress_saved"));
    if (std::exchange(told.hasSeenWindow, true))
        return UIService::ShowToastNotification(Localized("progress_not_saved"));
    Ask(Localized("progress_not_saved"), {.textYes = Localized("ok"), .haveNoButton = false}).Forget();
}

bool FullDiskWarning::CanQuit() {
    bool isWritten = true;  // also if the save folder cannot be read: then the game has saved nothing
    Guarded([&] { isWritten = Single<SaveFiles>().WriteAgain(); });
    if (isWritten || !UIController::FindLayer(UiConstant::ModalNotification)) return true;
    if (std::exchange(Single<DiskWarnings>().isAsked, true)) return true;
    AskToQuit().Forget();
    return false;
}
