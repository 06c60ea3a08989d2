#pragma once
#include "base/game.h"
#include "engine/frame_loop.h"
#include "engine/scene.h"
#include "tests/test.h"

// A game without a window. The test lets its time pass.
class EngineTest : public testing::Test {
public:
    // Runs whole frames until these seconds are over.
    void Pass(double seconds) {
        for (double left = seconds; left > 1e-9; left -= FRAME) Single<FrameLoop>().Run(FRAME);
    }
    void PassFrame() { Single<FrameLoop>().Run(FRAME); }

    static constexpr double FRAME = 1 / 60.0;
    std::string log;  // outlives the game, whose last hooks may still write to it
    Game game;
};
