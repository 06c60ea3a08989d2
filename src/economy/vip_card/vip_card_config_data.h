#pragma once
#include "base/enum_text.h"
#include "words/resource_item.h"

#define VIP_CARD_TYPES(X) X(monthly, 0) X(lifetime, 1) X(mine, 2)
DEFINE_ENUM(VipCardType, VIP_CARD_TYPES)

struct VipCardConfig {
    std::string productId;
    int timeActive = 0;                           // seconds that a purchase adds; -1 means forever
    std::vector<ResourceItemCsv> rewards;         // granted at once
    std::vector<ResourceItemCsv> benefitRewards;  // while the card is valid
    std::vector<ResourceItemCsv> dailyClaimRewards;

    FIELDS(productId, timeActive, rewards, benefitRewards, dailyClaimRewards)
};

struct VipCardConfigData {
    static constexpr std::string_view Key = "VipCard.VipCardConfigData";
    std::vector<ResourceItemCsv> dailyFreeRewards;  // for all players
    VipCardConfig monthlyVipCardConfig, lifeTimeCardConfig, mineVipCardConfig;

    const VipCardConfig& Get(VipCardType type) const {
        switch (type) {
            case VipCardType::lifetime: return lifeTimeCardConfig;
            case VipCardType::mine: return mineVipCardConfig;
            default: return monthlyVipCardConfig;
        }
    }
    FIELDS(dailyFreeRewards, monthlyVipCardConfig, lifeTimeCardConfig, mineVipCardConfig)
};
