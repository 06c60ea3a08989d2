#pragma once
#include "base/table_rows.h"

// What the merchant before the first wave gives for a whole run.
#define BOOSTER_TYPES(X) \
    X(none, -1) \
    X(enemy_down_hp, 0) \
    X(level_max_item_start, 1) \
    X(free_revive, 2) \
    X(x2_gold, 3)
DEFINE_ENUM(BoosterType, BOOSTER_TYPES)

struct BoosterConfigCsv {
    int id = -1;  // the number of its type
    BoosterType boosterType = BoosterType::none;
    float valueBooster = 0;  // share of health taken off, number of revives, or gold on top of 1

    int Key() const { return id; }
    FIELDS(id, boosterType, valueBooster)
};

struct BoosterDataConfig {
    static constexpr std::string_view Key = "Booster.BoosterDataConfig";
    TableRows<BoosterConfigCsv> boosterConfig;

    FIELDS(boosterConfig)
};
