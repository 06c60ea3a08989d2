#include "app/start/initialize.h"

#include "base/try.h"
#include "core/time/game_speed.h"
#include "economy/ads/ads_service.h"
#include "engine/frame_loop.h"
#include "engine/preferences.h"
#include "player/login/firebase_service.h"
#include "windows/service/ui_service.h"

Initialize::Initialize(Window& window) : _window(window) {
    SetForceFrameRate();
    Single<FrameLoop>().Join(FrameLoop::Stage::Update, [] { Single<FirebaseService>().UpdateLoginApple(); });
    PlayerService::AdsService().InitializeMaxSdk([this] { InitializeAppsflyer(); });
    // Images for the first windows after the loading screen, and for a new player's first battle.
    for (const char* family : {"icons", "home", "windows", "actors", "stage_1", "battle", "bag_101", "shop",
                               "chests", "bosses", "boss_fight", "pets"}) {
        Single<AssetStorage>().ReadAhead(family);
    }
    _loadingFake = &Instantiate(*Single<Templates>().Find("splash"));
    UIController::Open().OnInitialized.Listen(*this, [this] { Init().Forget(); });
}

void Initialize::SetTimeScale(float timeScale) { GameSpeed::SetTimeScale(timeScale); }

void Initialize::SetForceFrameRate() {
    _window.SetVerticalSync(false);
    _window.SetTargetFrameRate(TARGET_FRAME_RATE);
    _window.SetSleepTimeout(-1);
}

void Initialize::InitializeAppsflyer() {
    Single<AppsFlyerService>().Initialize(Single<Preferences>().Get("apps_flyer_dev_key"),
                                          _appsFlyerListener);
}

Task<> Initialize::Init() {
    // An error in one overlay must not stop the others.
    auto open = [](ActivityType activity, std::string_view layer) {
        return Try(UIService::OpenActivity(activity, {}, {.layer = layer, .playAnimation = false}));
    };
    co_await open(ActivityType::activity_touch_effect, UiConstant::ActivityStopTouchScreen);
    co_await open(ActivityType::activity_transition, UiConstant::ActivityStopTouchScreen);
    std::vector<Task<>> overlays;
    overlays.push_back(open(ActivityType::activity_start_game, UiConstant::ActivityLoading));
    for (ActivityType overlay : {ActivityType::activity_toast_notification, ActivityType::activity_reward_fly,
                                 ActivityType::activity_short_reward, ActivityType::activity_preview_item}) {
        overlays.push_back(open(overlay, UiConstant::ActivitiesNotification));
    }
    co_await WhenAll(std::move(overlays));
    _loadingFake->SetActive(false);
}
