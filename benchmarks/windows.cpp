#include <malloc.h>

#include "benchmarks/measure.h"
#include "engine/audio.h"
#include "tests/app/played_game.h"
#include "tests/app/window_samples.h"

namespace {

constexpr double FRAME = 1 / 60.0;

// Shows the game as a phone with its own graphics card would: pictures are drawn small, and that time is not
// measured.
class Player {
public:
    Player() : _game(_folder.path, 1080, 1920) {
        constexpr int part = 4;
        PlayedGame::TakeSize(1080 / part, 1920 / part);
        _game.isWatched = true;
        Single<Device>().isNetworkReachable = false;
        // A game without a network logs much.
        LogHelper::SetListener([](LogLevel, const std::string&) {});
    }
    ~Player() { LogHelper::SetListener({}); }

    // Each frame lasts as long as its work, but not less than a frame of the display.
    double SecondsToMainScreen() {
        constexpr double longest = 30;
        double passed = 0, frame = FRAME;
        while (!PlayedGame::CanTouchMainScreen()) {
            if (passed > longest) throw std::runtime_error("the main screen does not come");
            frame = std::max(ShowFrame(frame), FRAME);
            passed += frame;
        }
        _game.PassUntilMainScreen();
        return passed;
    }

    // The game goes on loading meanwhile.
    void LookAround(double seconds) {
        for (double left = seconds; left > 0; left -= FRAME) ShowFrame(FRAME);
    }

    // The frame of the tap builds a window, and the next one shows it. So the slowest two frames in a row
    // count.
    double Open(const WindowSample& sample) {
        size_t calls = 0;
        double slowest = 0;
        double before = CpuSeconds(sample.open);
        for (double left = sample.seconds; left > 0; left -= FRAME) {
            double work = ShowFrame(FRAME);
            slowest = std::max(slowest, before + work);
            before = work;
            calls = std::max(calls, Single<Painter>().List().batches.size());
        }
        slowestOpening = std::max(slowestOpening, slowest);
        drawCalls = std::max(drawCalls, calls);
        if (std::getenv("VERBOSE")) fmt::print("  {} {:.1f} ms {} calls\n", sample.key, slowest * 1e3, calls);
        return slowest;
    }
    void Leave() {
        HearGame();
        if (!_game.LeaveWindows()) throw std::runtime_error(_game.OpenWindow()->Key() + " stays open");
        _game.Pass(1);
    }

    double slowestOpening = 0;  // seconds
    size_t drawCalls = 0;       // in one frame

private:
    double ShowFrame(double seconds) {
        double work = CpuSeconds([&] {
            _game.PassFrame(seconds);
            _game.GetWindow().Draw(Single<Painter>().List());
        });
        _game.GetWindow().Present();
        return work;
    }

    // A played game has no sound device. This one uses the memory that a real one would.
    void HearGame() {
        const AudioPlayer& wish = Single<AudioPlayer>();
        if (!wish.Music().empty() && wish.Music() != _sound->Music()) _sound->PlayMusic(wish.Music(), true);
        for (const std::string& sound : wish.LastSounds()) _sound->PlaySound(sound);
    }

    TemporaryFolder _folder;
    PlayedGame _game;
    std::unique_ptr<AudioPlayer> _sound = OpenAudioPlayer();
};

// Returns the memory that the system has given to this process, including the pictures that a graphics card
// would hold.
double HeldMegabytes() {
    malloc_trim(0);
    size_t all = 0, held = 0;
    std::ifstream("/proc/self/statm") >> all >> held;
    return static_cast<double>(held * sysconf(_SC_PAGESIZE)) / (1 << 20);
}

}

std::vector<Measure> MeasureWindows() {
    std::optional<Player> player;
    double start = CpuSeconds([&] { player.emplace(); });
    start += player->SecondsToMainScreen();
    player->LookAround(3);
    std::array<double, 3> held{};
    double dungeon = 0;
    for (double& megabytes : held) {
        for (const WindowSample& sample : WindowSamples()) {
            if (sample.isLast) continue;
            double seconds = player->Open(sample);
            if (sample.key == "screen_dungeon") dungeon = seconds;
            player->Leave();
        }
        megabytes = HeldMegabytes();
        player->LookAround(0.5);  // asks again for memory that was given back to the system
    }
    for (const WindowSample& sample : WindowSamples()) {
        if (sample.isLast) player->Open(sample);
    }
    return {{"main_screen_ms", start * 1e3, 3000, "ms"},
            {"window_open_ms", player->slowestOpening * 1e3, 30, "ms"},
            {"dungeon_open_ms", dungeon * 1e3, 20, "ms"},
            {"draw_calls_max", static_cast<double>(player->drawCalls), 80, "calls"},
            {"memory_mb", held[2], 140, "MB"},
            {"memory_growth_mb", held[2] - held[1], 1, "MB"}};
}
