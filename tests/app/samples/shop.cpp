#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"
#include "words/shop_messages.h"

namespace {

// What is going to lie in the shop's tabs.
void OpenCards() {
    Templates& templates = Single<Templates>();
    if (!templates.Find("shop_cards")) {
        templates.Load(R"({"shop_cards": {"extends": "modal", "ModalView": {}, "children": [
            {"id": "panel", "extends": "panel", "with": {"size": [1070, 460]}, "Row": {"gap": 16}, "children": [
                {"id": "silver", "extends": "shop_chest_card"},
                {"id": "gold", "extends": "shop_chest_card", "with": {"kind": "gold", "type": "GOLD",
                    "card": "ui/card_gold", "key": "chest_gold", "money": "gold_key"}}
            ]}
        ]}})",
                       "shop cards");
    }
    UIController::FindStack(UiConstant::Modals)->Push("shop_cards", {}, {}).Forget();
}

const AddSamples shop({
    {"shop_cards", OpenCards},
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
