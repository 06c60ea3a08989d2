#pragma once
#include "engine/window.h"

// The start-up object: the first game code that runs, and alive as long as the game. It sets the pace of the
// frames, shows the splash and starts the music.
class Initialize {
public:
    static constexpr int TARGET_FRAME_RATE = 60;
    static constexpr float TIME_SCALE_DEFAULT = 1;

    explicit Initialize(Window& window);

    // 0 freezes the battle behind a window.
    void SetTimeScale(float timeScale);

private:
    void SetForceFrameRate();

    Window& _window;
    Handle<Object> _loadingFake;  // the splash
};
