#pragma once
#include "engine/window.h"
#include "game/tracking/apps_flyer_service.h"

// The start-up object: the first game code that runs, and alive as long as the game. It sets the pace of the
// frames, starts what must run before everything else, and shows the loading screen with its music.
class Initialize {
public:
    static constexpr int TARGET_FRAME_RATE = 60;
    static constexpr float TIME_SCALE_DEFAULT = 1;

    explicit Initialize(Window& window);

    // 0 freezes the battle behind a window.
    void SetTimeScale(float timeScale);

private:
    void SetForceFrameRate();
    // The attribution waits until the advertising is ready.
    void InitializeAppsflyer();
    Task<> Init();

    Window& _window;
    AppsFlyerListener _appsFlyerListener;
    Handle<Object> _loadingFake;  // the splash
};
