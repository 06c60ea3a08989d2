#pragma once
#include <thread>

#include "base/log.h"
#include "engine/device.h"
#include "engine/scene.h"
#include "tests/app/played_game.h"

// A game whose log is not printed, because a game without a network logs much.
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
    // Waits as a player does before the first tap, while the game loads the rest.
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

// Counts all objects of the game, also the unused ones in its pools.
inline int CountObjects(const Object& object = Single<Scene>().Root()) {
    int count = 1;
    for (const auto& child : object.Children()) count += CountObjects(*child);
    return count;
}
