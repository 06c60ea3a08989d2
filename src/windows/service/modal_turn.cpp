#include "windows/service/modal_turn.h"

Task<> OpenModalInTurn(ModalType modalType, Args args, ModalOptions options) {
    co_await Until([layer = options.modalLayer] {
        const WindowContainer* modals = UIController::FindLayer(layer);
        return !modals || !modals->IsInTransition();
    });
    co_await UIService::OpenModalAsync(modalType, std::move(args), options);
}
