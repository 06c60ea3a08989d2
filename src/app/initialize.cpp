#include "app/initialize.h"

#include "engine/frame_loop.h"

Initialize::Initialize(Window& window) : _window(window) {
    SetForceFrameRate();
    _loadingFake = &Instantiate(*Single<Templates>().Find("splash"));
}

void Initialize::SetTimeScale(float timeScale) { Single<FrameLoop>().SetTimeScale(timeScale); }

void Initialize::SetForceFrameRate() {
    _window.SetVerticalSync(false);
    _window.SetTargetFrameRate(TARGET_FRAME_RATE);
    _window.SetSleepTimeout(-1);
}
