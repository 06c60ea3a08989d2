#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "modes/campaign/screen/screen_campaign.h"
#include "tests/app/window_samples.h"
#include "windows/service/ui_service.h"

namespace {

Task<> Open() { return Single<GameplayModeController>().OpenGameplayMode(GameplayMode::campaign, true); }

Task<> Fight() {
    co_await Open();
    Handle<ManagerModeBase> mode = ManagerModeBase::instance();
    if (!mode) co_return;
    constexpr double untilPacked = 7;
    co_await Seconds(untilPacked, mode->Life());
    mode->uiScreenMode->Find<ScreenCampaign>()->btnBattle->onClick.Raise();
}

const AddSamples campaign({
    {"screen_campaign", [] { Open().Forget(); }, 8},
    {"screen_campaign_fight", [] { Fight().Forget(); }, 13},
    {"modal_stat_campaign", [] { UIService::OpenModalAsync(ModalType::modal_stat_campaign).Forget(); }},
    {"activity_win_campaign", [] { UIService::OpenActivity(ActivityType::activity_win_campaign).Forget(); }},
});

}
