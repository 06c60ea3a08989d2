#pragma once
#include "base/table_rows.h"
#include "words/resource_item.h"

// A rate: `quality` units of a resource every `timeClaim` seconds.
struct RewardAfk {
    int timeClaim = 0;  // seconds
    ResourceType resourceType = ResourceType::none;
    int resourceId = 0;
    float quality = 0;

    bool Gives(ResourceType type, int id) const { return resourceType == type && resourceId == id; }
    // Only full periods count.
    float GetQuantity(int time) const {
        return timeClaim > 0 ? quality * static_cast<float>(time / timeClaim) : 0;
    }
    int GetTimeLeft(int time) const { return timeClaim > 0 ? time % timeClaim : time; }

    FIELDS(timeClaim, resourceType, resourceId, quality)
};

struct AfkRewardConfig {
    int levelCampaign = 0;
    std::vector<RewardAfk> rewardAfks;

    int Key() const { return levelCampaign; }
    FIELDS(levelCampaign, rewardAfks)
};

// A rate that grows with the campaign level, for levels without a row of their own.
struct AfkRewardLinear {
    int id = 0;
    ResourceType resourceType = ResourceType::none;
    int resourceId = 0;
    int levelIncrease = 0;      // levels per step
    float valueRewardsAdd = 0;  // added to the amount by every step
    float qualityConfig = 0;    // amount at `levelCampaignUseLinear`
    int timeClaim = 0;

    int Key() const { return id; }
    RewardAfk AtLevel(int levelsAbove) const {
        int step = levelIncrease > 0 ? levelsAbove / levelIncrease : 0;
        return {timeClaim, resourceType, resourceId,
                qualityConfig + valueRewardsAdd * static_cast<float>(step)};
    }
    FIELDS(id, resourceType, resourceId, levelIncrease, valueRewardsAdd, qualityConfig, timeClaim)
};

// The rewards that gather while the player is away. Times are in seconds.
struct AfkRewardConfigData {
    static constexpr std::string_view Key = "AfkReward.AfkRewardConfigData";
    int timeMaxClaim = 0;            // rewards gather for this long at most
    int timeBonusAds = 0;            // a video pays as much as this time
    int timeLimitAds = 0;            // videos a day
    int levelCampaignUseLinear = 0;  // first level without a row of its own
    TableRows<AfkRewardConfig> afkRewardConfigs;
    TableRows<AfkRewardLinear> afkRewardLinears;

    // Below this campaign level, nothing gathers.
    int FirstLevel() const {
        return afkRewardConfigs.empty() ? levelCampaignUseLinear : afkRewardConfigs.begin()->levelCampaign;
    }
    std::vector<RewardAfk> GetRates(int level) const;
    // Without pets: GetPetsRewardAfk() counts them.
    std::vector<ResourceItem> GetRewardAfk(int level, int time) const;
    // Returns the number of pets, and the seconds left over that are too few for another pet.
    std::pair<float, int> GetPetsRewardAfk(int level, int time) const;

    FIELDS(timeMaxClaim, timeBonusAds, timeLimitAds, levelCampaignUseLinear, afkRewardConfigs,
           afkRewardLinears)
};
