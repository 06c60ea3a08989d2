#pragma once
#include "base/enum_text.h"

#define STAT_TYPES(X) \
    X(none, -1) \
    X(attack_speed, 0) \
    X(critical_damage, 1) \
    X(attack, 2) \
    X(defense_buff, 3) \
    X(health, 4) \
    X(blast_size, 5) \
    X(lifesteal_bonus, 6) \
    X(poison_damage, 7) \
    X(critical_chance, 8) \
    X(dodge_change, 9) \
    X(chips_on_kill_chance, 10) \
    X(extra_item_chance, 11) \
    X(free_reroll, 12) \
    X(coins_gained, 13) \
    X(heavy_items_pushback, 14) \
    X(lucky, 15) \
    X(backpack_slot, 16) \
    X(freeze_on_elite_or_boss, 17) \
    X(slow_multiplier, 18) \
    X(attack_range, 19) \
    X(move_speed, 20) \
    X(defense, 21) \
    X(revive, 22) \
    X(freeze_loot, 23) \
    X(shield_loot, 24) \
    X(poison_loot, 25) \
    X(heal_loot, 26) \
    X(heavy_loot, 27) \
    X(blast_loot, 28) \
    X(pet_dmg, 29) \
    X(pet_ats, 30) \
    X(pet_cast_skill_chance, 31) \
    X(dmg_reduction, 32)
DEFINE_ENUM(StatType, STAT_TYPES)

// How a bonus changes a value.
#define CALCULATION_TYPES(X) \
    X(none, 0) \
    X(add, 1) \
    X(sub, 2) \
    X(multiply_percent, 3) \
    X(multiply_add, 4) \
    X(multiply_sub, 5) \
    X(add_percent, 6)
DEFINE_ENUM(CalculationType, CALCULATION_TYPES)
