#include "app/start/left_run.h"

#include "growth/traits/trait_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/explore/explore_service.h"

bool LeftRun::Ask() {
    if (_next == Question::Explore) {
        _next = Question::Campaign;
        if (PlayerService::ExploreService().ShowPopUpPlayOldGame()) return true;
    }
    if (_next == Question::Campaign) {
        _next = Question::Traits;
        if (PlayerService::CampaignService().ShowPopUpPlayOldGame()) return true;
    }
    if (_next != Question::Traits) return false;
    _next = Question::None;
    return PlayerService::TraitService().CheckCompensateTrait();
}
