#include "core/text/localize_service.h"
#include "core/time/game_speed.h"
#include "economy/store/iap_confirm_service.h"
#include "economy/store/iap_service.h"
#include "engine/tables.h"
#include "platform/store.h"
#include "windows/service/ui_service.h"

namespace {

// Replaces the payment where no real money is used. A battle behind the question is paused.
Task<Store::Answer> AskToPay(StoreProduct product) {
    GameSpeed::Hold hold;
    const IAPProductCsv* row = Single<Tables>().Load<IAPProductsData>().FindByStoreId(product.id);
    std::string name = row ? IAPConfirmService::GetName(*row) : product.id;
    std::string price = row ? IAPHelper::GetPrice(row->gameProductId) : product.localizedPrice;
    Completion<Store::Answer> answer;
    co_await UIService::OpenModalPopupConfirm([answer] { answer.Set(Store::Answer::Buy); },
                                              Localized("store_question", name, price),
                                              {.textYes = Localized("buy"),
                                               .onClickNo = [answer] { answer.Set(Store::Answer::Cancel); },
                                               .layerModal = UiConstant::ModalNotification});
    Store::Answer given = co_await answer.Result();
    co_return given;
}

}

void RegisterStore() {
    Single<Tables>().Register<IAPProductsData>();
    Single<Store>().ask = AskToPay;
}
