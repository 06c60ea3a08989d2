#include "base/random.h"
#include "benchmarks/free_players.h"
#include "benchmarks/measure.h"
#include "benchmarks/quiet_game.h"
#include "benchmarks/special_battle.h"
#include "modes/tower/manager_mode_tower.h"

namespace {

// The level of the tower, and the campaign level of the players who reach it.
const std::map<int, int> CLIMBERS = {{1, 20}, {3, 30}, {5, 45}, {7, 60}};
constexpr int BOSS = 10;

void Begin(int level, int floor, int tickets) {
    TowerService& tower = PlayerService::TowerService();
    tower.SetLevel(level);
    tower.SetFloor(floor);
    PlayerService::MoneyService().SetMoney(MoneyType::tower_ticket, tickets);
    tower.OpenGamePlayModeTower().Forget();
}

// Makes the hero so strong that no enemy on these floors can win.
void GrowStrong() {
    constexpr int source = -1;
    constexpr float strength = 20;
    for (StatType stat : {StatType::attack, StatType::health}) {
        ManagerModeBase::instance()->Player->CharacterEffectBridge->ActiveEffect(
            EffectData::Lasting(stat, strength, CalculationType::multiply_add), source);
    }
}

StageRobot::Stage Play(PlayedGame& game, int level, int floor) {
    Begin(level, floor, 1);
    StageRobot::Stage stage = PassSpecialBattle<ClearTowerMessage>(game);
    stage.waves = 1;
    LeaveSpecialBattle(game);
    return stage;
}

void Print(PlayedGame& game, int level, int floor) {
    static const std::map<int, std::vector<FreePlayer>> players = ReadFreePlayers();
    int campaignLevel = std::prev(CLIMBERS.upper_bound(std::max(level, 1)))->second;
    const std::vector<FreePlayer>& all = players.at(campaignLevel);
    Results results;
    for (int attempt = 0; attempt < Tries(10); ++attempt) {
        Become(all[attempt % all.size()]);
        Single<Random>().Seed(static_cast<uint64_t>(attempt + 1));
        results.Add(Play(game, level, floor));
    }
    fmt::print("{:>5}  {:>5}  {:>8}  {:>5}  {:>2.0f}%  {:>10.0f}%  {:>7.1f}\n", level, floor, campaignLevel,
               results.tries, results.PercentWon(), results.PercentHealth(), results.SecondsPerWave());
    std::fflush(stdout);
}

}

void RunTowers(std::vector<int> floors) {
    if (floors.empty()) {
        for (const auto& [level, campaignLevel] : CLIMBERS) {
            for (int floor : {1, 5, 9, BOSS}) floors.insert(floors.end(), {level, floor});
        }
    }
    fmt::print("level  floor  campaign  tries  won  health left  seconds\n");
    QuietGame quiet;
    for (size_t index = 0; index + 1 < floors.size(); index += 2) {
        Print(quiet.game, floors[index], floors[index + 1]);
    }
}

// Measures ten floors, one after the other in the same battle, and all of them once more.
std::vector<Measure> MeasureTower() {
    constexpr double frame = 1 / 60.0;
    QuietGame quiet;
    auto play = [&] {
        Single<Random>().Seed(1);
        Single<LooksRandom>().Seed(1);
        Begin(1, 1, BOSS);
        quiet.game.PassUntil([] { return Single<GameplayModeController>().IsFight(); });
        GrowStrong();
        for (int floor = 1; floor <= BOSS; ++floor) {
            PassSpecialBattle<ClearTowerMessage>(quiet.game);
            quiet.game.Pass(1);
            quiet.game.Tap("activity_win_tower/next");
        }
        PlayerService::TowerService().ClaimRewardPassLevel();
        LeaveSpecialBattle(quiet.game);
        quiet.game.LeaveWindows();
        quiet.game.Pass(2);
    };
    play();
    int objects = CountObjects();
    double before = Single<FrameLoop>().GameTime(), seconds = CpuSeconds(play);
    double frames = (Single<FrameLoop>().GameTime() - before) / frame;
    return {{"tower_us", seconds / frames * 1e6, 80, "us"},
            {"tower_growth", static_cast<double>(CountObjects() - objects), 0, "objects"}};
}
