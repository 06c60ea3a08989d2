#include "windows/buttons/close_buttons.h"

#include "windows/service/ui_service.h"

void CloseModalButtonUI::Press() {
    BaseButtonUI::Press();
    UIService::CloseModal(GetObject(), _playAnimClose);
}

void CloseActivityButtonUI::Press() {
    BaseButtonUI::Press();
    UIService::HideActivity(_activityType, _playAnimClose).Forget();
}
