#include <charconv>

#include "app/start/data_lock.h"
#include "app/start/start.h"
#include "base/log.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "engine/audio.h"
#include "engine/device.h"
#include "engine/folders.h"
#include "engine/frame_loop.h"
#include "engine/input.h"
#include "platform/background_work.h"
#include "player/save/full_disk_warning.h"

namespace {

constexpr const char* HELP = R"(Tumblepack: pack weapons, merge equal ones, and fight wave after wave.

  --frames N  prints "shown" after N frames and quits; for measurements
  --help      shows this text

Your saves are in {}
To use another folder, set TUMBLEPACK_DATA.

You can change the file preferences.json there while the game is closed:
  {{"cloud_folder": "/media/ours/cloud", "google_account": "ann@example.com"}}

  cloud_folder    shares your progress between your devices: a folder that all of them can reach. Create it as
                  a copy of the folder "cloud" beside your saves. Set it on each device, and connect your
                  account there (Settings, Account)
  google_account  the address of your account. Players who share the folder need different addresses

This line adds a log, and a panel for developers in the menu of the home screen:
  {{"developer_devices": "{}"}}
)";

struct Options {
    int64_t frames = std::numeric_limits<int64_t>::max();
    bool wantsHelp = false;
    std::string unknown;  // the first invalid option
};

Options ReadOptions(std::span<char*> arguments) {
    Options options;
    for (size_t index = 1; index < arguments.size() && options.unknown.empty(); ++index) {
        std::string_view option = arguments[index];
        std::string_view value = index + 1 < arguments.size() ? arguments[index + 1] : "";
        const char* end = value.data() + value.size();
        if (option == "--help") {
            options.wantsHelp = true;
        } else if (option == "--frames" && !value.empty() &&
                   std::from_chars(value.data(), end, options.frames).ptr == end) {
            ++index;
        } else {
            options.unknown = option;
        }
    }
    return options;
}

// Returns the exit code of the program.
int ShowHelp(const Options& options) {
    bool isError = !options.unknown.empty();
    if (isError) fmt::print(stderr, "The option {} is not valid.\n\n", options.unknown);
    Game game;  // the device's id can lie in the player's folder
    fmt::print(isError ? stderr : stdout, HELP, Single<Folders>().data, Single<Device>().uniqueId);
    return isError ? 2 : 0;
}

// Runs until the player quits, or until `count` frames were shown.
void RunFrames(Window& window, int64_t count) {
    struct : Mortal {
        bool isOpen = true;
        bool isPaused = false;
        double lastAct = 0;  // time of the player's last input
    } state;
    FrameLoop& frame = Single<FrameLoop>();
    auto listen = [&](const InputEvent& event) {
        using enum InputEvent::Kind;
        state.lastAct = frame.RealTime();
        if (event.kind == Quit && (event.isFinal || IsRestartWanted() || FullDiskWarning::CanQuit()))
            state.isOpen = false;
        if (event.kind != Paused && event.kind != Resumed) return;
        state.isPaused = event.kind == Paused;
        Single<AudioPlayer>().SetPaused(state.isPaused);
        window.SetSleepTimeout(state.isPaused ? 0 : -1);
    };
    Single<Input>().Listen(state, listen);
    const GameplayModeController& battle = Single<GameplayModeController>();
    constexpr double calm = 2;  // seconds after the last touch
    double passed = 0;
    while (state.isOpen && frame.FrameCount() < count) {
        window.SetResting(battle.CanMerge() && frame.RealTime() > state.lastAct + calm);
        passed += window.WaitForNextFrame();
        window.ReadEvents();
        // In the background, the game stands still, as on a phone.
        if (state.isPaused && Single<Input>().IsEmpty()) continue;
        frame.Run(std::exchange(passed, 0));
        window.Draw(Single<Painter>().List());
        window.Present();
    }
}

// Returns true if the game must start again.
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
        if (options.wantsHelp || !options.unknown.empty()) return ShowHelp(options);
        DataLock lock(Folders().data);  // until the last save is written
        while (Play(options)) {
        }
        return 0;
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
        Window::ShowMessage(error.what());  // players who clicked an icon see no terminal
        return 1;
    }
}
