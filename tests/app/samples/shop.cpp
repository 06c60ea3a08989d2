#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

const AddSamples shop({
    {.key = "activity_open_chest",
     .open = [] { UIService::ShowActivityOpenChestShop(2, [] {}).Forget(); },
     .seconds = 0.7},
});

}
