#pragma once
#include "base/handle.h"

// Runs one frame after the other, always in this order: input, fixed steps of 0.02 s (with the contacts
// of triggers), frame hooks, skeletons and particles, delayed calls, tasks, tweens, layout, drawing,
// end-of-frame calls, destruction.
class FrameLoop {
public:
    static constexpr double FIXED_STEP = 0.02;
    static constexpr double LONGEST_FRAME = 0.1;

    // realSeconds since the last frame, uncapped. Objects see at most LONGEST_FRAME of it, scaled.
    void Run(double realSeconds);

    float TimeScale() const { return _timeScale; }
    void SetTimeScale(float scale) { _timeScale = std::max(scale, 0.0f); }
    float DeltaTime() const { return _deltaTime; }          // scaled
    float RealDeltaTime() const { return _realDeltaTime; }  // capped, not scaled
    // Gathered since the start.
    double GameTime() const { return _gameTime; }
    double RealTime() const { return _realTime; }
    int64_t FrameCount() const { return _frameCount; }

    // Layers above the engine join here; the callback lives as long as the game.
    enum class Stage { Input, Update, Layout, Draw };
    void Join(Stage stage, std::function<void()> call) {
        _joined[static_cast<size_t>(stage)].push_back(std::move(call));
    }

private:
    void RunFixedSteps();
    void RunJoined(Stage stage);

    float _timeScale = 1;
    float _deltaTime = 0;
    float _realDeltaTime = 0;
    double _gameTime = 0;
    double _realTime = 0;
    double _fixedTime = 0;  // gathered and not yet stepped
    int64_t _frameCount = 0;
    std::array<std::vector<std::function<void()>>, 4> _joined;
};
