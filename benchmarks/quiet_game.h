#pragma once
#include "base/log.h"
#include "engine/device.h"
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

private:
    TemporaryFolder _folder;

public:
    PlayedGame game;
};
