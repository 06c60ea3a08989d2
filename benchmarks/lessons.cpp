#include "benchmarks/measure.h"
#include "benchmarks/quiet_game.h"
#include "engine/tables.h"
#include "lobby/tutorial/tutorial_service.h"

// Measures what a waiting lesson adds to a frame of the home that is not drawn.
std::vector<Measure> MeasureLessons() {
    QuietGame quiet;
    FrameLoop& frame = Single<FrameLoop>();
    frame.isWatched = false;
    constexpr int frames = 60, tries = 41;
    auto passSecond = [&] {
        for (int count = 0; count < frames; ++count) frame.Run(1.0 / frames);
    };
    const auto& lessons = Single<Tables>().Load<TutorialDataConfig>();
    TutorialStepUpdater step(*lessons.TryGetTutorialOfStep(TutorialFeatureType::relic_tutorial, 1), [] {});
    passSecond();
    double without = MedianCpuSeconds(tries, passSecond);
    step.Begin();
    double with = MedianCpuSeconds(tries, passSecond);
    return {{"lesson_frame_us", std::max(with - without, 0.0) / frames * 1e6, 5, "us"}};
}
