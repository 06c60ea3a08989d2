#pragma once
#include "base/table_rows.h"
#include "words/resource_item.h"

// So much of one thing in so much time.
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

// A reward that grows with the level.
struct AfkRewardLinear {
    int id = 0;
    ResourceType resourceType = ResourceType::none;
    int resourceId = 0;
    int levelIncrease = 0;      // levels from step to step
    float valueRewardsAdd = 0;  // what each step adds
    float qualityConfig = 0;    // what the first level gives
    int timeClaim = 0;

    int Key() const { return id; }
    RewardAfk AtLevel(int levelsAbove) const {
        int step = levelIncrease > 0 ? levelsAbove / levelIncrease : 0;
        return {timeClaim, resourceType, resourceId,
                qualityConfig + valueRewardsAdd * static_cast<float>(step)};
    }
    FIELDS(id, resourceType, resourceId, levelIncrease, valueRewardsAdd, qualityConfig, timeClaim)
};

// What the hero earns while the player is away. Times are in seconds.
struct AfkRewardConfigData {
    static constexpr std::string_view Key = "AfkReward.AfkRewardConfigData";
    int timeMaxClaim = 0;            // more than that does not gather
    int timeBonusAds = 0;            // what a video is worth
    int timeLimitAds = 0;            // videos a day
    int levelCampaignUseLinear = 0;  // the first level that has no row of its own
    TableRows<AfkRewardConfig> afkRewardConfigs;
    TableRows<AfkRewardLinear> afkRewardLinears;

    // Nothing is earned below it.
    int FirstLevel() const {
        return afkRewardConfigs.empty() ? levelCampaignUseLinear : afkRewardConfigs.begin()->levelCampaign;
    }
    std::vector<RewardAfk> GetRates(int level) const;
    // Pets are drawn and counted by themselves.
    std::vector<ResourceItem> GetRewardAfk(int level, int time) const;
    // How many, and the seconds that were too few for another one.
    std::pair<float, int> GetPetsRewardAfk(int level, int time) const;

    FIELDS(timeMaxClaim, timeBonusAds, timeLimitAds, levelCampaignUseLinear, afkRewardConfigs,
           afkRewardLinears)
};
