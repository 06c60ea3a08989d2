#include <charconv>

#include "app/activity_start_game.h"
#include "app/data_lock.h"
#include "app/initialize.h"
#include "app/register_features.h"
#include "engine/audio.h"
#include "engine/engine.h"
#include "engine/folders.h"
#include "engine/frame_loop.h"
#include "engine/input.h"
#include "ui/components.h"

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

void Play(const Options& options) {
    DataLock lock(Folders().data);  // until the last save is written
    Game game;
    Window& window = game.Provide(std::make_unique<Window>(Window::Options()));
    Single<AssetStorage>().ChooseDensity(Single<Screen>().PixelsPerUnit());
    game.Provide(OpenDeviceActions());
    game.Provide(OpenAudioPlayer());
    StartEngine();
    RegisterUiComponents();
    Single<ComponentTypes>().Register<ActivityStartGame>("ActivityStartGame");
    RegisterFeatures();
    game.Provide(std::make_unique<Initialize>(window));

    bool isOpen = true;
    Single<Input>().Listen(
        [&](const InputEvent& event) { isOpen = isOpen && event.kind != InputEvent::Kind::Quit; });
    FrameLoop& frame = Single<FrameLoop>();
    while (isOpen && frame.FrameCount() < options.frames) {
        double passed = window.WaitForNextFrame();
        window.ReadEvents();
        frame.Run(passed);
        window.Draw(Single<Painter>().List());
        window.Present();
    }
    if (frame.FrameCount() >= options.frames) {
        fmt::print("shown\n");
        std::fflush(stdout);
    }
}

}

int main(int count, char** arguments) {
    try {
        Play(ReadOptions({arguments, static_cast<size_t>(count)}));
        return 0;
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
        return 1;
    }
}
