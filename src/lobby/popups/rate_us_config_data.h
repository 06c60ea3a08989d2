#pragma once
#include "base/enum_text.h"
#include "base/table_rows.h"

#define RATE_US_CONDITION_TYPES(X) X(pass_map_campaign, 0)
DEFINE_ENUM(RateUsConditionType, RATE_US_CONDITION_TYPES)

struct RateUsConditionCsv {
    RateUsConditionType conditionType = RateUsConditionType::pass_map_campaign;
    std::string conditionValue;  // for pass_map_campaign: a campaign level

    RateUsConditionType Kind() const { return conditionType; }
    RateUsConditionType Key() const { return conditionType; }
    FIELDS(conditionType, conditionValue)
};

// The conditions after which players are asked to rate the game.
struct RateUsConfigData {
    static constexpr std::string_view Key = "RateUs.RateUsConfigData";

    TableRows<RateUsConditionCsv> conditions;

    FIELDS(conditions)
};
