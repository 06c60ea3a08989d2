#include "windows/buttons/open_modal_button.h"

#include "windows/service/ui_service.h"

void OpenModalButton::Enabled() {
    if (!UIService::Exists(modalType)) GetObject().SetActive(false);
}

void OpenModalButton::Press() {
    UIService::OpenModalAsync(modalType).Forget();
    PlaySound();
}
