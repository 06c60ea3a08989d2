#pragma once
#include "engine/window.h"
#include "player/tracking/apps_flyer_service.h"
#include "windows/service/ui_controller.h"

// The start-up object: the first game code that runs, and alive as long as the game. It sets the pace of the
// frames, starts what must run before everything else, and opens the overlays that are always there. One of
// them, the loading screen, carries the start on.
class Initialize : public Mortal {
public:
    static constexpr int TARGET_FRAME_RATE = 60;
    static constexpr float TIME_SCALE_DEFAULT = 1;

    explicit Initialize(Window& window);

    static void SetTimeScale(float timeScale);
    static float GetCanvasScaleFactor() { return UIController::GetCanvasScaleFactor(); }

private:
    void SetForceFrameRate();
    // The attribution waits until the advertising is ready.
    void InitializeAppsflyer();
    Task<> Init();

    Window& _window;
    AppsFlyerListener _appsFlyerListener;
    Handle<Object> _loadingFake;  // the splash, until the overlays are open
};
