#pragma once
#include <thread>

#include "base/log.h"
#include "engine/device.h"
#include "engine/scene.h"
#include "tests/app/played_game.h"

// A game without a network has much to say.
class QuietGame {
public:
    explicit QuietGame(int width = 270, int height = 480) : game(_folder.path, width, height) {
        Single<Device>().isNetworkReachable = false;
        LogHelper::SetListener([](LogLevel, const std::string&) {});
        game.isWatched = true;
        game.PassUntilMainScreen();
    }
    ~QuietGame() { LogHelper::SetListener({}); }

    void ShowFrame() {
        game.PassFrame(1 / 60.0);
        game.GetWindow().Draw(Single<Painter>().List());
    }
    // As a player does before he taps anything; the game reads on meanwhile.
    void LookAround() {
        constexpr int frames = 180;
        for (int frame = 0; frame < frames; ++frame) {
            ShowFrame();
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
    }

private:
    TemporaryFolder _folder;

public:
    PlayedGame game;
};

// All that a game has made so far, the unused ones of its pools, too.
inline int CountObjects(const Object& object = Single<Scene>().Root()) {
    int count = 1;
    for (const auto& child : object.Children()) count += CountObjects(*child);
    return count;
}
