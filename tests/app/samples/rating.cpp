#include "lobby/popups/activity_rate_us.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

const AddSamples rating(
    {{"activity_rate_us", [] { UIService::OpenActivity(ActivityType::activity_rate_us).Forget(); }},
     {"store_review", [] { StoreReview::Ask(4).Forget(); }}});

}
