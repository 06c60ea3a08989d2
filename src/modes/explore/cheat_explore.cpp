#include "modes/explore/cheat_explore.h"

#include "modes/explore/explore_service.h"
#include "windows/service/ui_service.h"

void CheatExplore::Created() {
    playBtn->onClick.Listen(*this, [] {
        PlayerService::ExploreService().LoadNewExplore(1);
        UIService::OpenModalAsync(ModalType::modal_explore).Forget();
    });
}
