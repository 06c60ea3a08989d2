#pragma once
#include "base/table_rows.h"

// The merchant before the first wave gives one of these boosters for a whole run.
#define BOOSTER_TYPES(X) \
    X(none, -1) \
    X(enemy_down_hp, 0) \
    X(level_max_item_start, 1) \
    X(free_revive, 2) \
    X(x2_gold, 3)
DEFINE_ENUM(BoosterType, BOOSTER_TYPES)

struct BoosterConfigCsv {
    int id = -1;  // the number of `boosterType`
    BoosterType boosterType = BoosterType::none;
    float valueBooster = 0;  // health share taken from enemies, number of revives, or extra gold (1: double)

    int Key() const { return id; }
    FIELDS(id, boosterType, valueBooster)
};

struct BoosterDataConfig {
    static constexpr std::string_view Key = "Booster.BoosterDataConfig";
    TableRows<BoosterConfigCsv> boosterConfig;

    FIELDS(boosterConfig)
};
