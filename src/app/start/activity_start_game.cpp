#include "app/start/activity_start_game.h"

#include "app/start/activity_force_update.h"
#include "app/start/left_run.h"
#include "app/start/start.h"
#include "base/try.h"
#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "core/time/time_service.h"
#include "core/time/time_sync_service.h"
#include "economy/store/iap_service.h"
#include "engine/device.h"
#include "modes/campaign/run/campaign_service.h"
#include "player/login/firebase_service.h"
#include "player/login/login_service.h"
#include "player/save/player_auth_collection.h"
#include "player/save/player_save_load_service.h"
#include "player/save/player_service.h"
#include "player/tracking/firebase_tracker.h"
#include "windows/service/ui_service.h"

Task<> ActivityStartGame::Initialize(const Args&) {
    ShowStart("Ver " + Single<Device>().appVersion);  // texts are not loaded yet
    co_return;
}

void ActivityStartGame::DidEnter(const Args&) {
    RunOrOfferRetry(Load()).Forget();
    UIService::OpenActivity(ActivityType::activity_stop_touch_screen, {},
                            {.layer = UiConstant::ActivityStopTouchScreen, .playAnimation = false})
        .Forget();
}

Task<> ActivityStartGame::Load() {
    SetLoadingBar(0.5f, 5, Ease::linear);
    TimeService::LoadSyncTimeServer().Forget();
    co_await Single<LocalizeService>().Initialize();
    co_await Try(InitializeFirebase());
    if (CheckForceUpdate()) co_return;
    ResultCode loaded = co_await Single<PlayerSaveLoadService>().LoadDataPlayer();
    FirebaseTracker::LogLoading50();
    if (loaded.LogicCode == LogicCode::SUCCESS) {
        co_await GoToGame();
    } else {
        std::function<void()> onSelected = [this] { OnSelectedConflictData(); };
        co_await UIService::OpenActivity(ActivityType::activity_data_conflict_select,
                                         Args(std::move(onSelected)), {.layer = UiConstant::ActivityLoading});
    }
}

Task<> ActivityStartGame::InitializeFirebase() {
    _haveInternet = co_await CheckRequestToGoogle::CheckHaveInternet();
    FirebaseService& firebase = Single<FirebaseService>();
    co_await firebase.Initialize(_haveInternet);
    if (!firebase.GetPlayerId().empty()) co_return;
    co_await Single<LoginService>().Login(AuthMethod::LOGIN_GUEST, _haveInternet);
}

bool ActivityStartGame::CheckForceUpdate() {
    if (!Single<FirebaseService>().RemoteConfig.FetchCompleted) return false;
    ForceUpdateData versions{Single<Device>().appVersion,
                             VlFirebaseRemoteConfig::GetStringValue(RemoteConfigParam::GAME_VERSION)};
    bool isOld = false;
    // A mistake in the switch must not lock all players out.
    Guarded([&] {
        isOld =
            UtilityGame::GetBundleCode(versions.newVersion) > UtilityGame::GetBundleCode(versions.oldVersion);
    });
    LogHelper::Log(isOld ? "Force update" : "Not Force update");
    if (isOld) {
        UIService::OpenActivity(ActivityType::activity_force_update, Args(std::move(versions)),
                                {.layer = UiConstant::ActivityLoading})
            .Forget();
    }
    return isOld;
}

// Continues in the same way as without a choice.
void ActivityStartGame::OnSelectedConflictData() {
    _haveInternet = true;  // otherwise there was nothing to choose
    RunOrOfferRetry(GoToGame()).Forget();
    UIService::HideActivity(ActivityType::activity_data_conflict_select, true, UiConstant::ActivityLoading)
        .Forget();
}

Task<> ActivityStartGame::GoToGame() {
    SetLoadingBar(1, 5, Ease::linear);
    co_await PlayerService::Initialize();
    Guarded([] { Single<IAPService>().Initialize(); });
    // Does not wait: the cloud can be slow.
    if (_haveInternet) Single<PlayerSaveLoadService>()[AuthCollection].SaveToFireStore().Forget();
    BeginLessons();
    if (PlayerService::CampaignService().GetLevelPassMax() == 0 && Single<StartOptions>().beginsInBattle) {
        co_await GotoCampaignTutorial();
    } else {
        co_await GotoMainScreen();
    }
    Single<LeftRun>().AskOnHome();
}

Task<> ActivityStartGame::LoadMainScreen() {
    return UIService::OpenScreenAsync(ScreenType::screen_main_menu);
}

Task<> ActivityStartGame::GotoMainScreen(std::function<Task<>()> openMore) {
    bool isFull = slider->Value() >= 1;
    if (!isFull) SetLoadingBar(1, 1, Ease::linear);
    Task<> screen = LoadMainScreen();
    if (!isFull) co_await RealSeconds(1.2, Life());
    co_await screen;
    if (openMore) co_await openMore();
    SetPercent();
    if (isFull) co_await RealSeconds(0.2, Life());
    co_await UIService::HideActivity(ActivityType::activity_start_game, true, UiConstant::ActivityLoading);
}

// The first battle opens over the main screen, which the player has not seen yet.
Task<> ActivityStartGame::GotoCampaignTutorial() {
    return GotoMainScreen([] { return PlayerService::CampaignService().OpenFirstLevel(); });
}
