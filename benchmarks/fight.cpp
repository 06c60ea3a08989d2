#include "battle/fighters/mode/battle_world.h"
#include "benchmarks/measure.h"
#include "benchmarks/played_levels.h"
#include "benchmarks/quiet_game.h"

namespace {

// Watches all fights of a level as a player would: which enemies are in view, where they are hit first, and
// what each wave costs the hero.
class Spectator {
public:
    void Watch(StageRobot& robot) {
        robot.onFightFrame = [this, &robot] { Look(robot.frame); };
        robot.onFightOver = [this] { EndWave(); };
    }
    void Print(int level) const;

private:
    struct Enemy {
        Handle<CharacterBridge> fighter;
        float x = 0;
        bool isHurt = false;
    };
    struct Wave {
        int fought = 0;
        double seconds = 0;  // from the start of the first enemy to the last kill
        double lost = 0;     // shares of the hero's health, added up
    };

    void Look(double seconds);
    void LookAtEnemies(const EnemyMap& enemies);
    void CountHit(float x);
    void EndWave();

    std::vector<Wave> _waves;
    int _number = 0;  // of the current wave; 0 before its first enemy
    std::vector<Enemy> _enemies;
    float _health = 0;  // in the frame before
    double _seconds = 0, _empty = 0, _crowded = 0;
    int _hits = 0, _hitsAtEdge = 0;
};

void Spectator::Look(double seconds) {
    const ManagerModeBase& mode = *ManagerModeBase::instance();
    const CharacterStatsBridge& hero = *mode.Player->CharacterStatsBridge;
    if (_number == 0) {
        if (mode.enemies.empty()) return;
        _number = StageRobot::Campaign().CurrentWave();
        _waves.resize(std::max(_waves.size(), static_cast<size_t>(_number)));
        ++_waves[_number - 1].fought;
        _health = hero.GetCurrentHealth();
    }
    Wave& wave = _waves[_number - 1];
    wave.seconds += seconds;
    float before = std::exchange(_health, hero.GetCurrentHealth());
    wave.lost += std::max(before - _health, 0.0f) / hero.GetMaxHealth();

    constexpr int crowd = 3;
    auto inView = std::ranges::count_if(mode.enemies, [](const auto& entry) {
        return entry.second->Place().x < BattleWorld::VIEW_WIDTH / 2;
    });
    _seconds += seconds;
    if (inView == 0) _empty += seconds;
    if (inView >= crowd) _crowded += seconds;
    LookAtEnemies(mode.enemies);
}

// An enemy that disappears before it was seen hurt has died of its first hit.
void Spectator::LookAtEnemies(const EnemyMap& enemies) {
    for (const auto& [id, enemy] : enemies) {
        Handle<CharacterBridge> fighter = enemy;
        if (std::ranges::count(_enemies, fighter, &Enemy::fighter) == 0) _enemies.push_back({fighter});
    }
    for (Enemy& enemy : _enemies) {
        if (enemy.isHurt) continue;
        if (enemy.fighter) {
            const CharacterStatsBridge& stats = *enemy.fighter->CharacterStatsBridge;
            enemy.x = enemy.fighter->Place().x;
            enemy.isHurt = stats.GetCurrentHealth() < stats.GetMaxHealth();
        } else {
            enemy.isHurt = true;
        }
        if (enemy.isHurt) CountHit(enemy.x);
    }
    std::erase_if(_enemies, [](const Enemy& enemy) { return !enemy.fighter; });
}

void Spectator::CountHit(float x) {
    constexpr float edge = BattleWorld::VIEW_WIDTH / 2 - BattleWorld::VIEW_WIDTH / 6;
    ++_hits;
    _hitsAtEdge += x > edge;
}

void Spectator::EndWave() {
    if (!StageRobot::IsHeroDead()) LookAtEnemies({});
    _enemies.clear();
    _number = 0;
}

void Spectator::Print(int level) const {
    fmt::print("{:>5}  {:>6.0f}  {:>5.0f}  {:>4.0f}  lost   ", level, 100 * _empty / _seconds,
               100 * _crowded / _seconds, 100.0 * _hitsAtEdge / std::max(_hits, 1));
    for (const Wave& wave : _waves) fmt::print(" {:>3.0f}", 100 * wave.lost / wave.fought);
    fmt::print("\n{:>35}", "seconds");
    for (const Wave& wave : _waves) fmt::print(" {:>3.0f}", wave.seconds / wave.fought);
    fmt::print("\n");
    std::fflush(stdout);
}

}

void RunFight(std::vector<int> levels) {
    if (levels.empty()) levels = {0, 3, 8, 12, 20, 30, 40, 60};
    fmt::print(
        "empty, crowd: percent of the time with no enemy in view, and with 3 or more\n"
        "edge: percent of the enemies that are first hit at the edge of the view\n"
        "lost: percent of the hero's health, for each wave\n\n"
        "level   empty  crowd  edge  by wave\n");
    QuietGame quiet;
    for (int level : levels) {
        Spectator spectator;
        for (int attempt = 1; attempt <= Tries(20); ++attempt) {
            Single<Random>().Seed(static_cast<uint64_t>(attempt));
            StageRobot robot(quiet.game);
            spectator.Watch(robot);
            PlayLevel(robot, level, StrengthFor(level));
        }
        spectator.Print(level);
    }
}
