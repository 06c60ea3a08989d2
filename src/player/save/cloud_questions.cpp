#include "player/save/cloud_questions.h"

#include "core/text/localize_service.h"
#include "windows/service/ui_service.h"

namespace {

// Asks over the loading screen.
Task<bool> Ask(const char* textKey, ConfirmOptions options) {
    options.layerModal = UiConstant::ModalNotification;
    return UIService::AskPopupConfirm(Localized(textKey), std::move(options));
}

}

Task<bool> CloudQuestions::AskToRepair() {
    return Ask("cloud_save_damaged", {.textYes = Localized("repair"), .textNo = Localized("later")});
}

Task<> CloudQuestions::TellOfNewerSave() { co_await Ask("cloud_save_newer", {.haveNoButton = false}); }
