#pragma once
#include "base/table_rows.h"
#include "words/resource_types.h"

struct CartCommonConfig {
    int transportCost = 0;            // in lucky carts, at multiplier 1
    std::vector<int> multiplyOption;  // the first is chosen when the window opens
    int cartCount = 0;
    int minCartSuccess = 0;  // at least this many carts arrive
    int maxFreeTransport = 0;

    FIELDS(transportCost, multiplyOption, cartCount, minCartSuccess, maxFreeTransport)
};

// A reward that a cart can carry.
struct CartRewardItemConfig {
    ResourceType resourceType = ResourceType::none;
    int resourceId = -1;
    ResourceRarity resourceRarity = ResourceRarity::none;  // none: the usual rarity of the resource
    int amountMin = 0, amountMax = 0;
    float spawnRate = 0;   // probability that a cart carries it; all rows add up to 1
    float obtainRate = 0;  // probability that such a cart arrives
    int timeToAdd = 0;     // transports until the amounts grow once more; 0: never
    int addValueMin = 0, addValueMax = 0;

    FIELDS(resourceType, resourceId, resourceRarity, amountMin, amountMax, spawnRate, obtainRate, timeToAdd,
           addValueMin, addValueMax)
};

struct FreeTransportItemConfig {
    int transportTime = 0;  // number of the transport in a row, from 1
    int successCartRequire = 0;

    int Key() const { return transportTime; }
    FIELDS(transportTime, successCartRequire)
};

struct LuckyCartConfigData {
    static constexpr std::string_view Key = "Mine.LuckyCartConfigData";

    CartCommonConfig cartCommonConfig;
    std::vector<CartRewardItemConfig> cartRewardItemConfig;
    TableRows<FreeTransportItemConfig> freeTransportConfigs;

    FIELDS(cartCommonConfig, cartRewardItemConfig, freeTransportConfigs)
};
