#pragma once
#include "base/record.h"
#include "words/stats.h"

struct PowerConfig {
    StatType statType = StatType::none;
    float valueCaculate = 0;  // power for each point of the stat

    FIELDS(statType, valueCaculate)
};

struct PowerConfigData {
    static constexpr std::string_view Key = "Power.PowerConfigData";
    float multiplierBonus = 1;
    std::vector<PowerConfig> powerConfigs;  // summed in this order

    float CaculatePower(const Stats& stats) const;
    void Loaded();

    FIELDS(multiplierBonus, powerConfigs)
};
