#pragma once
#include "base/handle.h"

// Runs the game frame by frame. Each frame has this order: input, steps of bodies and contacts of triggers,
// frame hooks, skeletons and particles, delayed calls, tasks, tweens, layout, drawing, end-of-frame calls,
// destruction. A frame with more than 1/60 s of game time, at a higher speed or on a slow machine, is cut
// into several short ones, of which only the last is drawn. So neither changes who wins a battle.
class FrameLoop {
public:
    static constexpr double LONGEST_SLICE = 1 / 60.0;  // of game time
    static constexpr double LONGEST_FRAME = 0.1;

    bool isWatched = true;  // false: nothing is drawn

    // `realSeconds` is the full time since the last frame. Objects get at most LONGEST_FRAME of it, scaled.
    void Run(double realSeconds);

    float TimeScale() const { return _timeScale; }
    void SetTimeScale(float scale) { _timeScale = std::max(scale, 0.0f); }
    // Length of the current slice in seconds.
    float DeltaTime() const { return _deltaTime; }          // scaled
    float RealDeltaTime() const { return _realDeltaTime; }  // capped, not scaled
    // Seconds since the start.
    double GameTime() const { return _gameTime; }
    double RealTime() const { return _realTime; }
    int64_t FrameCount() const { return _frameCount; }  // without the extra slices

    // Adds a call to every frame, for layers above the engine. It stays until the game ends.
    enum class Stage { Input, Update, Layout, Draw };
    void Join(Stage stage, std::function<void()> call) {
        _joined[static_cast<size_t>(stage)].push_back(std::move(call));
    }

private:
    void RunSlice(double seconds, double uncapped, bool isDrawn);
    void RunJoined(Stage stage);

    float _timeScale = 1;
    float _deltaTime = 0;
    float _realDeltaTime = 0;
    double _gameTime = 0;
    double _realTime = 0;
    int64_t _frameCount = 0;
    std::array<std::vector<std::function<void()>>, 4> _joined;
};
