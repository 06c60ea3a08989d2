#include "app/initialize.h"

#include "engine/frame_loop.h"
#include "engine/preferences.h"
#include "game/core/audio_utils.h"
#include "game/core/pool_service.h"
#include "game/login/firebase_service.h"

Initialize::Initialize(Window& window) : _window(window) {
    SetForceFrameRate();
    Single<FrameLoop>().Join(FrameLoop::Stage::Update, [] { Single<FirebaseService>().UpdateLoginApple(); });
    Single<RewardedAds>().Initialize({.hasUserConsent = true}, {.initialized = [this] { InitializeAppsflyer(); }});
    _loadingFake = &Instantiate(*Single<Templates>().Find("splash"));
    AudioUtils::PlayMusic(AudioClipName::bgm, true).Forget();
    Init().Forget();
}

void Initialize::SetTimeScale(float timeScale) { Single<FrameLoop>().SetTimeScale(timeScale); }

void Initialize::SetForceFrameRate() {
    _window.SetVerticalSync(false);
    _window.SetTargetFrameRate(TARGET_FRAME_RATE);
    _window.SetSleepTimeout(-1);
}

void Initialize::InitializeAppsflyer() {
    Single<AppsFlyerService>().Initialize(Single<Preferences>().Get("apps_flyer_dev_key"), _appsFlyerListener);
}

Task<> Initialize::Init() {
    // The splash is on the screen before anything that takes time.
    co_await NextFrame();
    co_await Single<PoolService>().Initialize();
    Instantiate(*Single<Templates>().Find("activity_start_game"), _loadingFake.Get());
}
