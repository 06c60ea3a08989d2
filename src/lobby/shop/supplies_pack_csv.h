#pragma once
#include "words/direction_types.h"
#include "words/resource_item.h"

// A pack for who has run out of something, with the places where more of it can be earned.
struct SuppliesPackCsv {
    std::string moneyType;  // names of currencies, joined by commas
    std::string packName;
    std::string gameProductId;
    float value = 0;  // 0.35 is 35% more for the money
    std::vector<ResourceItemCsv> rewardCsv;
    std::vector<DirectionConfig> directionConfigs;

    FIELDS(moneyType, packName, gameProductId, value, rewardCsv, directionConfigs)
};
