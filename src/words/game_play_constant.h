#pragma once
#include "engine/geometry.h"

// Constants that the grid, the fighters and all modes share.
struct GamePlayConstant {
    static constexpr int NUMBER_SLOTS_START = 9;
    static constexpr int NUMBER_CHIP_ON_KILL = 1;
    static constexpr int MAX_GEM_EXCHANGE_REROLL = 10;
    static constexpr int NUMBER_GEM_ON_KILL_BOSS = 5;
    static constexpr int ID_CONFIG_SPAWN_EXTRA_ITEM = -1;
    static constexpr std::string_view GAMEPLAY_MODE = "gameplay_mode_{0}";
    static constexpr Vector2 SIZE_BG_GRID_MOBILE{998, 721};
    static constexpr Vector2 SIZE_BG_GRID_PAD{1330, 722};
    static constexpr Vector2 SIZE_GRID{120, 120};  // of one cell
    // Stages with this number of waves have milestones.
    static constexpr int WAVE_15 = 15;
    static constexpr int WAVE_9 = 9;
    static constexpr float DISTANCE_CHARACTER_TO_ENEMY_SPAWN = 15;
    static constexpr int INFINITE_TARGET_LINEAR_WEAPON = -1;
    static constexpr float TIME_DELAY_SPAWN_WEAPON_LINEAR = 0.15f;
    static constexpr int SAVE_SLOT_TUTORIAL_ITEM_INDEX = 1;
};
