#pragma once
#include "base/enum_text.h"
#include "base/table_rows.h"
#include "words/resource_item.h"

#define FUNDING_TYPES(X) X(campaign, 0) X(relic, 1) X(trait, 2)
DEFINE_ENUM(FundingType, FUNDING_TYPES)

struct FundingReward {
    MoneyType resourceId = MoneyType::none;
    int amount = 0;

    ResourceItem ToItem() const { return {ResourceType::money, ToNumber(resourceId), amount}; }
    FIELDS(resourceId, amount)
};

// The rewards for passing a level. Each can be claimed once.
struct FundingConfigCsv {
    int campaignLevel = 0;  // for the other funds, the level of their dungeon
    FundingReward freeReward;
    FundingReward paidReward;  // for players who own the fund

    int Key() const { return campaignLevel; }
    const FundingReward& GetReward(bool isPaid) const { return isPaid ? paidReward : freeReward; }
    FIELDS(campaignLevel, freeReward, paidReward)
};

struct FundingDataConfig {
    static constexpr std::string_view Key = "Funding.Model.DataCsv.FundingDataConfig";

    struct FundingConfig {
        std::string gameProductId;
        TableRows<FundingConfigCsv> fundingConfig;  // the lowest level first

        FIELDS(gameProductId, fundingConfig)
    };
    FundingConfig fundingCampaignConfig, fundingRelicConfig, fundingTraitConfig;

    const FundingConfig& Get(FundingType type) const {
        switch (type) {
            case FundingType::relic: return fundingRelicConfig;
            case FundingType::trait: return fundingTraitConfig;
            default: return fundingCampaignConfig;
        }
    }
    FIELDS(fundingCampaignConfig, fundingRelicConfig, fundingTraitConfig)
};
