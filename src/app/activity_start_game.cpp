#include "app/activity_start_game.h"

#include "app/start.h"
#include "engine/device.h"
#include "game/core/localize_service.h"
#include "game/core/time_service.h"
#include "game/core/time_sync_service.h"
#include "game/core/utility_game.h"
#include "game/login/firebase_service.h"
#include "game/login/login_service.h"
#include "game/login/player_auth_collection.h"
#include "game/player/player_save_load_service.h"
#include "game/player/player_service.h"
#include "game/tracking/firebase_tracker.h"
#include "game/windows/ui_service.h"

namespace {

// Steps that the game can do without: an error in them is only logged.
Task<> Try(Task<> step) {
    try {
        co_await step;
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
    }
}

}

Task<> ActivityStartGame::Initialize(const Args&) {
    versionTxt->SetText("Ver " + Single<Device>().appVersion);
    slider->SetValue(0);
    percentTxt->SetText("0%");
    co_return;
}

void ActivityStartGame::DidEnter(const Args&) {
    Start().Forget();
    UIService::OpenActivity(ActivityType::activity_stop_touch_screen, {},
                            {.layer = UiConstant::ActivityStopTouchScreen, .playAnimation = false})
        .Forget();
}

Task<> ActivityStartGame::Start() {
    try {
        co_await Load();
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
        OfferRetry();
    }
}

Task<> ActivityStartGame::Load() {
    SetLoadingBar(0.5f, 5);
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
    // A switch that was typed wrongly must not lock everybody out.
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

Task<> ActivityStartGame::GoToGame() {
    SetLoadingBar(1, 5);
    co_await PlayerService::Initialize();
    if (_haveInternet) co_await Try(Single<PlayerSaveLoadService>().AuthCollection.SaveToFireStore());
    co_await GotoMainScreen();
}

// The same way on as without a choice.
void ActivityStartGame::OnSelectedConflictData() {
    auto goOn = [](ActivityStartGame& self) -> Task<> {
        try {
            co_await self.GoToGame();
        } catch (const std::exception& error) {
            LogHelper::LogException(error);
            self.OfferRetry();
        }
    };
    goOn(*this).Forget();
    UIService::HideActivity(ActivityType::activity_data_conflict_select, true, UiConstant::ActivityLoading)
        .Forget();
}

Task<> ActivityStartGame::GotoMainScreen() {
    Task<> screen = UIService::OpenScreenAsync(ScreenType::screen_main_menu);
    if (slider->Value() < 1) {
        SetLoadingBar(1, 1);
        co_await Seconds(1.2, Life());
        co_await screen;
    } else {
        SetPercent();
        co_await screen;
        co_await Seconds(0.2, Life());
    }
    co_await UIService::HideActivity(ActivityType::activity_start_game, false, UiConstant::ActivityLoading);
}

void ActivityStartGame::OfferRetry() {
    auto text = [](std::string_view key) { return LocalizeService::GetLocalizedString(key); };
    UIService::OpenModalPopupConfirm(RestartGame, text("start_failed"),
                                     {.textYes = text("try_again"),
                                      .onClickNo = RestartGame,
                                      .haveNoButton = false,
                                      .layerModal = UiConstant::ModalNotification})
        .Forget();
}

void ActivityStartGame::SetLoadingBar(float value, float duration) {
    _barTween.Kill();
    _barTween = TweenValue(Life(), slider->Value(), value, duration, [this](float shown) {
                    slider->SetValue(shown);
                    SetPercent();
                }).SetEase(Ease::linear);
}

void ActivityStartGame::SetPercent() { percentTxt->SetText(fmt::format("{:.2f}%", slider->Value() * 100)); }
