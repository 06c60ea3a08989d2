#pragma once
#include "battle/fighters/wave_config.h"

// Who comes in a wave, as ids in the order in which they come: drawn by their rates as long as the wave's
// points pay for one more.
struct WaveEnemies {
    static std::vector<int> GetSpawnEnemies(const WaveLayoutConfig& layoutConfig,
                                            const WavePointConfig& wavePointConfig);
    // In whole points.
    static std::vector<int> GetSpawnEnemies(const WaveLayoutConfig& layoutConfig, int numberPoint);
};
