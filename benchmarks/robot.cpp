#include "base/messenger.h"
#include "base/random.h"
#include "benchmarks/measure.h"
#include "benchmarks/played_levels.h"
#include "benchmarks/quiet_game.h"
#include "modes/campaign/campaign_messages.h"

namespace {

const std::map<int, float> STRENGTHS = {{3, 1.04f}, {5, 1.3f}, {8, 1.8f}, {10, 2.7f}, {20, 5.4f},
                                        {30, 8},    {40, 11},  {50, 16},  {60, 21}};

}

float StrengthFor(int level) {
    auto above = STRENGTHS.lower_bound(level);
    if (above == STRENGTHS.begin()) return above->second;
    if (above == STRENGTHS.end()) return STRENGTHS.rbegin()->second;
    auto below = std::prev(above);
    float part = static_cast<float>(level - below->first) / static_cast<float>(above->first - below->first);
    return Lerp(below->second, above->second, part);
}

int Tries(int otherwise) { return std::getenv("TRIES") ? std::atoi(std::getenv("TRIES")) : otherwise; }

StageRobot::Stage PlayLevel(StageRobot& robot, int level, float strength) {
    try {
        return robot.Play(level, strength);
    } catch (const std::runtime_error& error) {
        fmt::print("level {}: {}\n", level, error.what());
        return {};
    }
}

namespace {

// Seeds the random numbers again at the start of each fight and after each death. So one seed gives the same
// chests and enemies, however the fights before went.
class SameChance {
public:
    explicit SameChance(int seed) : _seed(static_cast<uint64_t>(seed) << 32) {
        WorldMessenger::Sub<StartBattleMessage>([this] {
            Begin(_step = (_step / FIGHT + 1) * FIGHT);
        }).AddTo(_subscriptions);
        WorldMessenger::Sub<EnemyDieMessage>([this] { Begin(++_step); }).AddTo(_subscriptions);
        Begin(0);
    }
    ~SameChance() { UnsubscribeAll(_subscriptions); }

private:
    static constexpr int FIGHT = 1000;  // more than the deaths in one fight
    void Begin(int step) const { Single<Random>().Seed(_seed + static_cast<uint64_t>(step)); }

    uint64_t _seed;
    int _step = 0;
    Subscriptions _subscriptions;
};

}

void RunRobot(std::vector<int> levels) {
    if (levels.empty()) {
        for (const auto& [level, strength] : STRENGTHS) levels.push_back(level);
    }
    fmt::print("level  attack  tries  won  waves  seconds a wave\n");
    QuietGame quiet;
    for (int level : levels) {
        Results results;
        for (int attempt = 1; attempt <= Tries(20); ++attempt) {
            Single<Random>().Seed(static_cast<uint64_t>(attempt));
            StageRobot robot(quiet.game);
            results.Add(PlayLevel(robot, level, StrengthFor(level)));
        }
        fmt::print("{:>5}  {:>6.2f}  {:>5}  {:>2.0f}%  {:>5.1f}  {:>14.1f}\n", level, StrengthFor(level),
                   results.tries, results.PercentWon(), results.WavesPerTry(), results.SecondsPerWave());
        std::fflush(stdout);
    }
}

void RunFairness(int level) {
    using enum TypeSpeed;
    fmt::print("level {}\nspeed  frames  tries  won  health left  seconds a wave\n", level);
    QuietGame quiet;
    for (auto [speed, scale] :
         {std::pair(X1, 1.0f), {X2, X2SpeedService::SPEED_X2}, {X3, X2SpeedService::SPEED_X3}}) {
        for (int frames : {60, 30}) {
            Results results;
            for (int seed = 1; seed <= Tries(100); ++seed) {
                SameChance chance(seed);
                StageRobot robot(quiet.game);
                robot.frame = 1.0 / frames;
                robot.speed = speed;
                results.Add(PlayLevel(robot, level, StrengthFor(level)));
            }
            fmt::print("{:>5}  {:>6}  {:>5}  {:>2.0f}%  {:>10.1f}%  {:>14.1f}\n", scale, frames,
                       results.tries, results.PercentWon(), results.PercentHealth(),
                       results.SecondsPerWave());
            std::fflush(stdout);
        }
    }
}
