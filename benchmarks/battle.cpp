#include "benchmarks/measure.h"
#include "tests/modes/campaign/stage_robot.h"

namespace {

// A game without a network has much to say.
class QuietGame {
public:
    explicit QuietGame(int width = 270, int height = 480) : game(_folder.path, width, height) {
        Single<Device>().isNetworkReachable = false;
        LogHelper::SetListener([](LogLevel, const std::string&) {});
        game.PassUntilMainScreen();
    }
    ~QuietGame() { LogHelper::SetListener({}); }

private:
    TemporaryFolder _folder;

public:
    PlayedGame game;
};

// The strength that a hero without any other bonus needs to win a level six times out of ten.
const std::map<int, float> STRENGTHS = {{3, 1.04f}, {5, 1.34f}, {8, 1.96f}, {10, 2.7f},
                                        {20, 5.7f}, {30, 7.8f}, {40, 9.8f}};

float StrengthFor(int level) {
    auto above = STRENGTHS.lower_bound(level);
    if (above == STRENGTHS.begin()) return above->second;
    if (above == STRENGTHS.end()) return STRENGTHS.rbegin()->second;
    auto below = std::prev(above);
    float part = static_cast<float>(level - below->first) / static_cast<float>(above->first - below->first);
    return Lerp(below->second, above->second, part);
}

}

void RunRobot(std::vector<int> levels) {
    int tries = std::getenv("TRIES") ? std::atoi(std::getenv("TRIES")) : 20;
    if (levels.empty()) {
        for (const auto& [level, strength] : STRENGTHS) levels.push_back(level);
    }
    fmt::print("level  attack  tries  won  waves  seconds a wave\n");
    QuietGame quiet;
    for (int level : levels) {
        int won = 0, waves = 0;
        double seconds = 0;
        for (int attempt = 0; attempt < tries; ++attempt) {
            Single<Random>().Seed(static_cast<uint64_t>(attempt + 1));
            StageRobot robot(quiet.game);
            StageRobot::Stage stage = robot.Play(level, StrengthFor(level));
            won += stage.isWon;
            waves += stage.waves;
            seconds += stage.fightSeconds;
            if (std::getenv("VERBOSE"))
                fmt::print("  {} {} {:.0f}\n", stage.isWon, stage.waves, stage.fightSeconds);
            std::fflush(stdout);
        }
        fmt::print("{:>5}  {:>6.2f}  {:>5}  {:>3}%  {:>5.1f}  {:>6.1f}\n", level, StrengthFor(level), tries,
                   100 * won / tries, static_cast<double>(waves) / tries, seconds / waves);
        std::fflush(stdout);
    }
}

std::vector<Measure> MeasureBattle() { return {}; }
