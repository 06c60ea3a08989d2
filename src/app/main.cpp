#include <charconv>

#include "app/start/data_lock.h"
#include "app/start/start.h"
#include "base/log.h"
#include "engine/audio.h"
#include "engine/folders.h"
#include "engine/frame_loop.h"
#include "engine/input.h"
#include "platform/background_work.h"

namespace {

struct Options {
    int64_t frames = std::numeric_limits<int64_t>::max();
};

// --frames N: says when N frames were shown, and quits; for measuring.
Options ReadOptions(std::span<char*> arguments) {
    Options options;
    for (size_t index = 1; index + 1 < arguments.size(); index += 2) {
        std::string_view value = arguments[index + 1];
        if (arguments[index] != std::string_view("--frames")) continue;
        std::from_chars(value.data(), value.data() + value.size(), options.frames);
    }
    return options;
}

// Until the player leaves, or the frames are over.
void RunFrames(Window& window, int64_t count) {
    struct : Mortal {
        bool isOpen = true;
        bool isPaused = false;
    } state;
    auto listen = [&state](const InputEvent& event) {
        using enum InputEvent::Kind;
        if (event.kind == Quit) state.isOpen = false;
        if (event.kind == Paused || event.kind == Resumed) state.isPaused = event.kind == Paused;
    };
    Single<Input>().Listen(listen, LifeHandle(&state));
    FrameLoop& frame = Single<FrameLoop>();
    double passed = 0;
    while (state.isOpen && frame.FrameCount() < count) {
        passed += window.WaitForNextFrame();
        window.ReadEvents();
        // Like a phone's game, it stands still in the background.
        if (state.isPaused && Single<Input>().IsEmpty()) continue;
        frame.Run(std::exchange(passed, 0));
        window.Draw(Single<Painter>().List());
        window.Present();
    }
}

// True when the game shall begin anew.
bool Play(const Options& options) {
    Game game;
    Window& window = game.Provide(std::make_unique<Window>(Window::Options()));
    Single<AssetStorage>().ChooseDensity(Single<Screen>().PixelsPerUnit());
    game.Provide<BackgroundWork>(std::make_unique<BackgroundThread>());
    game.Provide(OpenDeviceActions());
    game.Provide(OpenAudioPlayer());
    StartGame(window);
    RunFrames(window, options.frames);
    if (Single<FrameLoop>().FrameCount() >= options.frames) {
        fmt::print("shown\n");
        std::fflush(stdout);
    }
    return IsRestartWanted();
}

}

int main(int count, char** arguments) {
    try {
        Options options = ReadOptions({arguments, static_cast<size_t>(count)});
        DataLock lock(Folders().data);  // until the last save is written
        while (Play(options)) {
        }
        return 0;
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
        return 1;
    }
}
