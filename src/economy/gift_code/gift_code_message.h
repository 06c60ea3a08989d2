#pragma once
#include "words/resource_item.h"

struct GiftCodeItem {
    int resourceType = 0;
    int resourceId = 0;
    int resourceValue = 0;

    ResourceItem ToResource() const {
        return {static_cast<ResourceType>(resourceType), resourceId, resourceValue};
    }

    template <class F>
    void Fields(F& f) {
        f(resourceType, "type");
        f(resourceId, "id");
        f(resourceValue, "number");
    }
};

// The rewards of a gift code, as the server sends them.
struct GiftCodeMessage {
    int CampaignStageReward = 0;
    std::string IAPPack;  // a product, or empty
    std::vector<GiftCodeItem> Rewards;

    std::vector<ResourceItem> GetRewards() const {
        std::vector<ResourceItem> rewards;
        for (const GiftCodeItem& item : Rewards) rewards.push_back(item.ToResource());
        return rewards;
    }

    template <class F>
    void Fields(F& f) {
        f(CampaignStageReward, "campaign");
        f(IAPPack, "iap_pack");
        f(Rewards, "items");
    }
};
