#include "base/random.h"
#include "benchmarks/free_players.h"
#include "benchmarks/measure.h"
#include "benchmarks/quiet_game.h"
#include "benchmarks/special_battle.h"
#include "modes/dungeon/dungeon_service.h"

namespace {

// A level of a dungeon, and the campaign level of the players who try it.
struct Trial {
    TypeDungeon dungeon;
    int level;
    int campaignLevel;
};
using enum TypeDungeon;
const std::vector<Trial> TRIALS = {{death_coin_dungeon, 1, 8},  {relic_dungeon, 1, 10},
                                   {pet_dungeon, 1, 15},        {trait_dungeon, 1, 20},
                                   {gem_dungeon, 1, 25},        {death_coin_dungeon, 14, 25},
                                   {death_coin_dungeon, 20, 50}};

// Returns the wished levels of a dungeon. Low levels are for players who have just opened it, high levels for
// players who have come further.
std::vector<Trial> TrialsFor(const std::vector<std::string>& wishes) {
    auto dungeon = ParseEnum<TypeDungeon>(wishes.front());
    auto first = std::ranges::find(TRIALS, dungeon, &Trial::dungeon);
    if (first == TRIALS.end()) throw std::runtime_error("there is no dungeon " + wishes.front());
    std::vector<Trial> trials;
    for (const std::string& wish : wishes | std::views::drop(1)) {
        Trial trial{*dungeon, std::atoi(wish.c_str()), first->campaignLevel};
        for (const Trial& known : TRIALS) {
            if (known.level == 1 || known.level > trial.level) continue;
            trial.campaignLevel = std::max(trial.campaignLevel, known.campaignLevel);
        }
        trials.push_back(trial);
    }
    return trials;
}

StageRobot::Stage Play(PlayedGame& game, const Trial& trial) {
    DungeonService& dungeons = PlayerService::DungeonService();
    dungeons.CheatLevelDungeon(trial.dungeon, trial.level);
    dungeons.OpenGamePlayModeDungeon(trial.dungeon, trial.level).Forget();
    StageRobot::Stage stage = PassSpecialBattle<DungeonClearMessage>(game);
    stage.waves = dungeons.CurrentWave - stage.isWon;
    LeaveSpecialBattle(game);
    return stage;
}

}

void RunDungeons(std::vector<std::string> wishes) {
    std::map<int, std::vector<FreePlayer>> players = ReadFreePlayers();
    fmt::print("dungeon             level  campaign  tries  won  health left  seconds a wave\n");
    QuietGame quiet;
    for (const Trial& trial : wishes.empty() ? TRIALS : TrialsFor(wishes)) {
        const std::vector<FreePlayer>& all = players.at(trial.campaignLevel);
        Results results;
        for (int attempt = 0; attempt < Tries(20); ++attempt) {
            Become(all[attempt % all.size()]);
            Single<Random>().Seed(static_cast<uint64_t>(attempt + 1));
            results.Add(Play(quiet.game, trial));
        }
        fmt::print("{:<18}  {:>5}  {:>8}  {:>5}  {:>2.0f}%  {:>10.0f}%  {:>14.1f}\n", ToText(trial.dungeon),
                   trial.level, trial.campaignLevel, results.tries, results.PercentWon(),
                   results.PercentHealth(), results.SecondsPerWave());
        std::fflush(stdout);
    }
}
