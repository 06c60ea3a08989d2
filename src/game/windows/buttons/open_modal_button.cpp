#include "game/windows/buttons/open_modal_button.h"

#include "game/windows/ui_service.h"

void OpenModalButton::Open(ModalType type) { UIService::OpenModalAsync(type).Forget(); }

void OpenModalButton::Press() {
    Open(modalType);
    PlaySound();
}
