#include "app/start/activity_reload_game.h"

#include "app/start/left_run.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "core/text/localize_service.h"
#include "engine/device.h"
#include "player/save/player_auth_collection.h"
#include "player/save/player_save_load_service.h"
#include "player/save/player_service.h"
#include "windows/service/ui_service.h"

Task<> ActivityReloadGame::Initialize(const Args&) {
    co_await Single<LocalizeService>().Initialize();
    ShowStart(Localized(LocalizeConstant::VERSION_X, Single<Device>().appVersion));
}

// Starts only now: this window must cover the main screen before that is closed.
void ActivityReloadGame::DidEnter(const Args& args) {
    const bool* reloadData = args.Find<bool>(0);
    RunOrOfferRetry(OnLoad(reloadData && *reloadData)).Forget();
}

Task<> ActivityReloadGame::OnLoad(bool reloadData) {
    SetLoadingBar(1, DURATION, DEFAULT_EASE);
    Single<GameplayModeController>().LeaveMode();
    co_await UIService::CloseScreenAsync(false);
    Task<> reload = ReloadData(reloadData);
    Task<> upload = Single<PlayerSaveLoadService>()[AuthCollection].SaveToFireStore();
    co_await RealSeconds(DURATION, Life());
    co_await reload;
    co_await upload;
    BeginLessons();
    co_await UIService::OpenScreenAsync(ScreenType::screen_main_menu);
    co_await UIService::HideActivity(ActivityType::activity_reload_game, true, UiConstant::ActivityLoading);
    Single<LeftRun>().AskOnHome();
}

Task<> ActivityReloadGame::ReloadData(bool reloadData) {
    if (reloadData) PlayerService::ReloadData();
    co_await NextFrame();
}
