#pragma once
#include "windows/service/ui_service.h"

// Opens a modal as soon as no other one is opening or closing on its layer. UIService::OpenModalAsync() would
// open nothing in that case. Use this for windows that the player must not miss.
Task<> OpenModalInTurn(ModalType modalType, Args args = {}, ModalOptions options = {});
