#include "player/save/full_disk_warning.h"

#include "core/text/localize_service.h"
#include "engine/input.h"
#include "player/save/save_files.h"
#include "windows/service/ui_service.h"

namespace {

struct DiskWarnings {
    bool isWaiting = false;  // what the player knows about the save
    bool hasSeenWindow = false;
    bool isAsked = false;  // the question before quitting is open
};

}

// A disk can be full again and again. Only the first time opens a window.
void FullDiskWarning::Update() {
    DiskWarnings& told = Single<DiskWarnings>();
    bool isWaiting = Single<SaveFiles>().IsWaitingForRoom();
    if (std::exchange(told.isWaiting, isWaiting) == isWaiting) return;
    if (!isWaiting) return UIService::ShowToastNotification(Localized("progress_saved"));
    if (std::exchange(told.hasSeenWindow, true))
        return UIService::ShowToastNotification(Localized("progress_not_saved"));
    UIService::OpenModalPopupConfirm(
        {}, Localized("progress_not_saved"),
        {.textYes = Localized("ok"), .haveNoButton = false, .layerModal = UiConstant::ModalNotification})
        .Forget();
}

bool FullDiskWarning::CanQuit() {
    bool isWritten = true;  // also if the save folder cannot be read: then the game has saved nothing
    Guarded([&] { isWritten = Single<SaveFiles>().WriteAgain(); });
    if (isWritten || !UIController::FindLayer(UiConstant::ModalNotification)) return true;
    if (std::exchange(Single<DiskWarnings>().isAsked, true)) return true;
    auto quit = [] { Single<Input>().Add({.kind = InputEvent::Kind::Quit}); };
    UIService::OpenModalPopupConfirm(quit, Localized("confirm_quit_unsaved"),
                                     {.textYes = Localized("quit"),
                                      .textNo = Localized("cancel"),
                                      .onClickNo = [] { Single<DiskWarnings>().isAsked = false; },
                                      .layerModal = UiConstant::ModalNotification})
        .Forget();
    return false;
}
