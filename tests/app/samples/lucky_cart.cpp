#include "base/random.h"
#include "economy/money/money_service.h"
#include "tests/app/window_samples.h"
#include "ui/button.h"
#include "windows/service/ui_service.h"

namespace {

void Open(ModalType window) {
    PlayerService::MoneyService().SetMoney(MoneyType::lucky_cart, 4);
    UIService::OpenModalAsync(window).Forget();
}

// Shows a ride in which one cart flies off while others roll on.
Task<> Ride() {
    Single<Random>().Seed(9);
    PlayerService::MoneyService().SetMoney(MoneyType::lucky_cart, 4);
    co_await UIService::OpenModalAsync(ModalType::modal_lucky_cart);
    auto* window = UIService::GetModal<ModalView>(ModalType::modal_lucky_cart);
    if (window) window->GetObject().FindObject("ride")->Find<Button>()->onClick.Raise();
}

const AddSamples luckyCart({
    {"modal_lucky_cart", [] { Open(ModalType::modal_lucky_cart); }},
    {"modal_lucky_cart_ride", [] { Ride().Forget(); }, 4.1},
    {"modal_lucky_cart_rate", [] { Open(ModalType::modal_lucky_cart_rate); }},
    {"modal_lucky_cart_instruction", [] { Open(ModalType::modal_lucky_cart_instruction); }},
});

}
