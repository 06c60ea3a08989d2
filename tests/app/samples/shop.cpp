#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"
#include "words/shop_messages.h"

namespace {

const AddSamples shop({
    {.key = "activity_open_chest",
     .open = [] { UIService::ShowActivityOpenChestShop(2, [] {}).Forget(); },
     .seconds = 0.7},
    {"modal_special_chest_pick",
     [] { UIService::OpenModalAsync(ModalType::modal_special_chest_pick).Forget(); }},
    {"modal_chest_rate_info",
     [] { UIService::OpenModalAsync(ModalType::modal_chest_rate_info, Args(true)).Forget(); }},
    {"modal_chest_rate_info_silver",
     [] {
         UIService::OpenModalAsync(ModalType::modal_chest_rate_info, Args(false, ChestType::SILVER)).Forget();
     }},
});

}
