#include "core/text/localize_service.h"
#include "platform/store.h"
#include "windows/service/ui_service.h"

namespace {

// Stands for the payment where no money flows.
Task<Store::Answer> AskToPay(StoreProduct product) {
    Completion<Store::Answer> answer;
    co_await UIService::OpenModalPopupConfirm([answer] { answer.Set(Store::Answer::Buy); },
                                              Localized("store_question", product.localizedPrice),
                                              {.textYes = Localized("buy"),
                                               .onClickNo = [answer] { answer.Set(Store::Answer::Cancel); },
                                               .layerModal = UiConstant::ModalNotification});
    Store::Answer given = co_await answer.Result();
    co_return given;
}

}

void RegisterStore() { Single<Store>().ask = AskToPay; }
