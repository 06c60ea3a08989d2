#pragma once
#include "battle/fighters/wave_config.h"

// Draws the enemies of a wave by their rates, until its points do not pay for another one. Returns their ids
// in the order in which they come.
struct WaveEnemies {
    static std::vector<int> GetSpawnEnemies(const WaveLayoutConfig& layoutConfig,
                                            const WavePointConfig& wavePointConfig);
    // With prices in whole points.
    static std::vector<int> GetSpawnEnemies(const WaveLayoutConfig& layoutConfig, int numberPoint);
};
