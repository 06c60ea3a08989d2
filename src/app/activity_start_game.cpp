#include "app/activity_start_game.h"

#include "engine/device.h"
#include "game/core/localize_service.h"
#include "game/core/time_service.h"
#include "game/core/time_sync_service.h"
#include "game/login/firebase_service.h"
#include "game/login/login_service.h"
#include "game/login/player_auth_collection.h"
#include "game/player/player_save_load_service.h"
#include "game/player/player_service.h"
#include "game/tracking/firebase_tracker.h"

void ActivityStartGame::Started() {
    versionTxt->SetText("Ver " + Single<Device>().appVersion);
    Initialize().Forget();
}

Task<> ActivityStartGame::Initialize() {
    SetLoadingBar(0.5f, 5);
    TimeService::LoadSyncTimeServer().Forget();
    co_await Single<LocalizeService>().Initialize();
    co_await InitializeFirebase();
    ResultCode loaded = co_await Single<PlayerSaveLoadService>().LoadDataPlayer();
    FirebaseTracker::LogLoading50();
    if (loaded.LogicCode == LogicCode::SUCCESS) {
        co_await GoToGame();
    } else {
        LogHelper::LogErrorFormat("The save waits for a choice, code {}", ToNumber(loaded.LogicCode));
    }
}

Task<> ActivityStartGame::InitializeFirebase() {
    _haveInternet = co_await CheckRequestToGoogle::CheckHaveInternet();
    FirebaseService& firebase = Single<FirebaseService>();
    co_await firebase.Initialize(_haveInternet);
    if (!firebase.GetPlayerId().empty()) co_return;
    co_await Single<LoginService>().Login(AuthMethod::LOGIN_GUEST, _haveInternet);
}

Task<> ActivityStartGame::GoToGame() {
    SetLoadingBar(1, 5);
    co_await PlayerService::Initialize();
    if (_haveInternet) co_await Single<PlayerSaveLoadService>().AuthCollection.SaveToFireStore();
    SetLoadingBar(1, 1);
    co_await Seconds(1.2, Life());
    TweenValue(Life(), 1.0f, 0.0f, 0.3f, [group = group.Get()](float alpha) { group->alpha = alpha; });
}

void ActivityStartGame::SetLoadingBar(float value, float duration) {
    _barTween.Kill();
    _barTween = TweenValue(Life(), slider->Value(), value, duration, [this](float shown) {
                    slider->SetValue(shown);
                    SetPercent();
                }).SetEase(Ease::linear);
}

void ActivityStartGame::SetPercent() { percentTxt->SetText(fmt::format("{:.2f}%", slider->Value() * 100)); }
