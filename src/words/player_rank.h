#pragma once
#include "base/enum_text.h"

// Ranks that the player reaches with skills.
#define PLAYER_RANKS(X) \
    X(beginner, 0) \
    X(rookie_1, 1) \
    X(rookie_2, 2) \
    X(rookie_3, 3) \
    X(advanced_1, 4) \
    X(advanced_2, 5) \
    X(advanced_3, 6) \
    X(expert_1, 7) \
    X(expert_2, 8) \
    X(expert_3, 9) \
    X(veteran_1, 10) \
    X(veteran_2, 11) \
    X(veteran_3, 12) \
    X(master_1, 13) \
    X(master_2, 14) \
    X(master_3, 15) \
    X(grand_master_1, 16) \
    X(grand_master_2, 17) \
    X(grand_master_3, 18) \
    X(legendary, 19)
DEFINE_ENUM(PlayerRank, PLAYER_RANKS)
