#pragma once
#include "words/resource_item.h"

// The reward for each run, won or lost. It grows with the levels; below `levelStart` there is none.
struct CampaignRewardConfig {
    ResourceType resourceType = ResourceType::money;
    int id = 0;
    int levelStart = 0;
    int levelRange = 0;              // levels until it grows again; 0: never
    int valueRewardTranslation = 0;  // added each time
    int rewardBonusLevel = 0;        // added for the first win of a level
    int baseMinValueReward = 0;
    int baseMaxValueReward = 0;

    ResourceItem GetReward(int level, int wavesPass, int allWaves, bool winReward) const;

    FIELDS(resourceType, id, levelStart, levelRange, valueRewardTranslation, rewardBonusLevel,
           baseMinValueReward, baseMaxValueReward)
};

struct RewardFirstWinConfig {
    int levelStartConfig = 0;
    int levelEndConfig = 0;
    int valueRewardConfig = 0;

    FIELDS(levelStartConfig, levelEndConfig, valueRewardConfig)
};

// The reward for the first win of a level.
struct CampaignFirstRewardConfig {
    ResourceType resourceType = ResourceType::money;
    int id = 0;
    std::vector<RewardFirstWinConfig> rewardsConfig;  // for levels below `levelStart`
    int levelStart = 0;
    int levelRange = 0;
    int valueRewardTranslation = 0;
    int valueReward = 0;

    ResourceItem GetReward(int level) const;

    FIELDS(resourceType, id, rewardsConfig, levelStart, levelRange, valueRewardTranslation, valueReward)
};

struct CampaignRewardConfigData {
    static constexpr std::string_view Key = "Campaign.Csv.CampaignRewardConfigData";
    CampaignRewardConfig configRewardGeneral;
    std::vector<CampaignFirstRewardConfig> configRewardFirst;

    ResourceItem GetResourceGeneral(int level, int wavesPass, int allWaves, bool winReward) const {
        return configRewardGeneral.GetReward(level, wavesPass, allWaves, winReward);
    }
    std::vector<ResourceItem> GetResourceItemsFirstWin(int level) const;
    // The same for windows that only announce the rewards: random blueprints are not drawn yet.
    std::vector<ResourceItem> GetResourceItemsFirstWinForRandomBluePrint(int level) const;

    FIELDS(configRewardGeneral, configRewardFirst)
};
