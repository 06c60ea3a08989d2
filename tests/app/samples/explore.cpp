#include "modes/campaign/run/campaign_service.h"
#include "modes/explore/explore_service.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

void Open(bool isExploring) {
    constexpr int everythingIsOpen = 30;
    PlayerService::CampaignService().CheatLevelMaxCampaign(everythingIsOpen);
    ExploreService& explore = PlayerService::ExploreService();
    if (isExploring) {
        explore.LoadNewExplore(2);
    } else {
        explore.DoneExplore();
    }
    UIService::OpenModalAsync(ModalType::modal_explore).Forget();
}

const AddSamples explore({
    {"modal_explore", [] { Open(false); }},
    {"modal_explore_running", [] { Open(true); }, 6},
});

}
