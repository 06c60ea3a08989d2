#include "engine/frame_loop.h"

#include "base/task.h"
#include "engine/delay.h"
#include "engine/scene.h"
#include "engine/trigger.h"
#include "engine/tween.h"

void FrameLoop::Run(double realSeconds) {
    constexpr double slack = 0.1;  // of a slice: frames are never quite even
    ++_frameCount;
    double seconds = std::clamp(realSeconds, 0.0, LONGEST_FRAME);
    int slices = std::max(1, static_cast<int>(std::ceil(seconds * _timeScale / LONGEST_SLICE - slack)));
    for (int left = slices; left > 0; --left)
        RunSlice(seconds / slices, realSeconds / slices, isWatched && left == 1);
}

void FrameLoop::RunSlice(double seconds, double uncapped, bool isDrawn) {
    _realDeltaTime = static_cast<float>(seconds);
    _deltaTime = _realDeltaTime * _timeScale;
    _gameTime += _deltaTime;
    _realTime += _realDeltaTime;

    Scene& scene = Single<Scene>();
    Single<TaskLoop>().BeginFrame();
    RunJoined(Stage::Input);
    scene.RunStarted();
    if (_deltaTime > 0) {
        scene.RunFixedUpdate(_deltaTime);
        Single<Triggers>().Step();
        scene.RunStarted();
    }
    scene.RunUpdate(_deltaTime);
    RunJoined(Stage::Update);
    scene.RunAnimate(_deltaTime);
    Single<Delays>().Step();
    // Waits for real time get the full time: otherwise clocks in the game would be late on slow machines.
    Single<TaskLoop>().Step(_deltaTime, uncapped);
    Single<Tweens>().Step(_deltaTime, _realDeltaTime);
    RunJoined(Stage::Layout);
    if (isDrawn) RunJoined(Stage::Draw);
    Single<Delays>().EndFrame();
    scene.FreeDestroyed();
}

void FrameLoop::RunJoined(Stage stage) {
    for (const auto& call : _joined[static_cast<size_t>(stage)]) Guarded(call);
}
