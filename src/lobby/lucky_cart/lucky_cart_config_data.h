#pragma once
#include "base/table_rows.h"
#include "words/resource_types.h"

struct CartCommonConfig {
    int transportCost = 0;            // in lucky carts, at multiplier 1
    std::vector<int> multiplyOption;  // the first is chosen when the window opens
    int cartCount = 0;
    int minCartSuccess = 0;  // so many come home in any case
    int maxFreeTransport = 0;

    FIELDS(transportCost, multiplyOption, cartCount, minCartSuccess, maxFreeTransport)
};

// Something that a cart may carry.
struct CartRewardItemConfig {
    ResourceType resourceType = ResourceType::none;
    int resourceId = -1;
    ResourceRarity resourceRarity = ResourceRarity::none;  // none: the one of its kind
    int amountMin = 0, amountMax = 0;
    float spawnRate = 0;   // how often a cart carries it; all rows make 1
    float obtainRate = 0;  // how often such a cart comes home
    int timeToAdd = 0;     // after so many transports the amounts grow; 0: never
    int addValueMin = 0, addValueMax = 0;

    FIELDS(resourceType, resourceId, resourceRarity, amountMin, amountMax, spawnRate, obtainRate, timeToAdd,
           addValueMin, addValueMax)
};

struct FreeTransportItemConfig {
    int transportTime = 0;  // the step of the chain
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
