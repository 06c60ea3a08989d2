#pragma once
#include "words/stat_types.h"

// The stats that players see, in this order, and how they are shown.
struct StatConstant {
    using enum StatType;

    // clang-format off
    // During a battle.
    static constexpr std::array StatTypeViewSimplified = {
        attack, health, critical_chance, attack_speed, critical_damage, defense_buff, lifesteal_bonus,
        poison_damage, dodge_change, freeze_on_elite_or_boss, slow_multiplier, lucky};

    static constexpr std::array StatTypeView = {
        attack, health, critical_chance, attack_speed, critical_damage, defense_buff, blast_size,
        lifesteal_bonus, poison_damage, dodge_change, chips_on_kill_chance, extra_item_chance,
        heavy_items_pushback, freeze_on_elite_or_boss, slow_multiplier, coins_gained, free_reroll,
        backpack_slot, lucky};

    // Stats that are shown in percent: 0.5 is 50%.
    static constexpr std::array StatTypeViewByPercent = {
        attack, lucky, attack_speed, critical_chance, critical_damage, defense_buff, blast_size,
        lifesteal_bonus, poison_damage, dodge_change, chips_on_kill_chance, extra_item_chance,
        heavy_items_pushback, freeze_on_elite_or_boss, slow_multiplier, coins_gained};
    // clang-format on

    static bool IsShownByPercent(StatType stat) {
        return std::ranges::find(StatTypeViewByPercent, stat) != StatTypeViewByPercent.end();
    }
};
