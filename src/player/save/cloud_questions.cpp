#include "player/save/cloud_questions.h"

#include "core/text/localize_service.h"
#include "windows/service/ui_service.h"

namespace {

// Asks over the loading screen. Closing the window in any other way means "no".
Task<bool> Ask(const char* textKey, ConfirmOptions options) {
    if (!UIController::FindLayer(UiConstant::ModalNotification)) co_return false;
    Completion<bool> answer;
    options.onClickNo = [answer] { answer.Set(false); };
    options.layerModal = UiConstant::ModalNotification;
    co_await UIService::OpenModalPopupConfirm([answer] { answer.Set(true); }, Localized(textKey), options);
    bool isYes = co_await answer.Result();
    co_return isYes;
}

}

Task<bool> CloudQuestions::AskToRepair() {
    return Ask("cloud_save_damaged", {.textYes = Localized("repair"), .textNo = Localized("later")});
}

Task<> CloudQuestions::TellOfNewerSave() { co_await Ask("cloud_save_newer", {.haveNoButton = false}); }
