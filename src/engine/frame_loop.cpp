#include "engine/frame_loop.h"

#include "base/task.h"
#include "engine/delay.h"
#include "engine/scene.h"
#include "engine/trigger.h"
#include "engine/tween.h"

void FrameLoop::Run(double realSeconds) {
    ++_frameCount;
    _realDeltaTime = static_cast<float>(std::clamp(realSeconds, 0.0, LONGEST_FRAME));
    _deltaTime = _realDeltaTime * _timeScale;
    _gameTime += _deltaTime;
    _realTime += _realDeltaTime;

    Scene& scene = Single<Scene>();
    Single<TaskLoop>().BeginFrame();
    RunJoined(Stage::Input);
    scene.RunStarted();
    RunFixedSteps();
    scene.RunStarted();
    scene.RunUpdate(_deltaTime);
    RunJoined(Stage::Update);
    scene.RunAnimate(_deltaTime);
    Single<Delays>().Step();
    // Waits for real time see all of it: the once-a-second tick must not slow down with the frame rate.
    Single<TaskLoop>().Step(_deltaTime, realSeconds);
    Single<Tweens>().Step(_deltaTime, _realDeltaTime);
    RunJoined(Stage::Layout);
    RunJoined(Stage::Draw);
    Single<Delays>().EndFrame();
    scene.FreeDestroyed();
}

void FrameLoop::RunFixedSteps() {
    constexpr double tolerance = 1e-9;
    for (_fixedTime += _deltaTime; _fixedTime >= FIXED_STEP - tolerance; _fixedTime -= FIXED_STEP) {
        Single<Scene>().RunFixedUpdate(FIXED_STEP);
        Single<Triggers>().Step();
    }
}

void FrameLoop::RunJoined(Stage stage) {
    for (const auto& call : _joined[static_cast<size_t>(stage)]) Guarded(call);
}
