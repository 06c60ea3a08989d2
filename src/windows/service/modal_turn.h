#pragma once
#include "windows/service/ui_service.h"

// Opens a modal as soon as no other one is coming or going on its layer, where UIService::OpenModalAsync
// would open nothing. For what the player must not miss.
Task<> OpenModalInTurn(ModalType modalType, Args args = {}, ModalOptions options = {});
