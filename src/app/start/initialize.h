#pragma once
#include "engine/window.h"
#include "player/tracking/apps_flyer_service.h"
#include "windows/service/ui_controller.h"

// The first object of the game; it exists as long as the game runs. It sets the frame rate, starts what must
// run before everything else, and opens the overlays that are always there. One of them is the loading
// screen, which continues the start.
class Initialize : public Mortal {
public:
    static constexpr int TARGET_FRAME_RATE = 60;
    static constexpr float TIME_SCALE_DEFAULT = 1;

    explicit Initialize(Window& window);

    static void SetTimeScale(float timeScale);
    static float GetCanvasScaleFactor() { return UIController::GetCanvasScaleFactor(); }

private:
    void SetForceFrameRate();
    // Called when ads are ready.
    void InitializeAppsflyer();
    Task<> Init();

    Window& _window;
    AppsFlyerListener _appsFlyerListener;
    Handle<Object> _loadingFake;  // the splash, until the overlays are open
};
