#include "battle/fighters/mode/wave_enemies.h"

#include "base/game.h"
#include "base/random.h"
#include "core/text/utility_game.h"

namespace {

// Leaves out rows that cost nothing, because the loop would never end.
std::vector<int> DrawEnemies(const WaveLayoutConfig& layout, float points, auto price) {
    std::vector<int> drawn;
    std::vector<const WaveLayoutEnemyConfig*> fitting;
    for (const WaveLayoutEnemyConfig& row : layout.enemies) {
        if (row.rate > 0 && row.enemyPoint > 0) fitting.push_back(&row);
    }
    while (true) {
        std::erase_if(fitting, [&](const auto* row) { return row->enemyPoint > points; });
        if (fitting.empty()) return drawn;
        const WaveLayoutEnemyConfig* picked =
            *Single<Random>().DrawByWeight(fitting, &WaveLayoutEnemyConfig::rate);
        drawn.push_back(picked->enemyId);
        points -= price(picked->enemyPoint);
    }
}

}

std::vector<int> WaveEnemies::GetSpawnEnemies(const WaveLayoutConfig& layoutConfig,
                                              const WavePointConfig& wavePointConfig) {
    float points = Single<Random>().Range(wavePointConfig.minPoint, wavePointConfig.maxPoint);
    return DrawEnemies(layoutConfig, points, [](float enemyPoint) { return enemyPoint; });
}

std::vector<int> WaveEnemies::GetSpawnEnemies(const WaveLayoutConfig& layoutConfig, int numberPoint) {
    return DrawEnemies(layoutConfig, static_cast<float>(numberPoint), [](float enemyPoint) {
        return static_cast<float>(std::max(UtilityGame::ToInt(enemyPoint), 1));
    });
}
