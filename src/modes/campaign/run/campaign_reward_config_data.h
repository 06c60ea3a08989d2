#pragma once
#include "words/resource_item.h"

// What every stage pays, won or lost. It grows with the levels from levelStart on.
struct CampaignRewardConfig {
    ResourceType resourceType = ResourceType::money;
    int id = 0;
    int levelStart = 0;
    int levelRange = 0;              // levels of one step; 0: it never grows
    int valueRewardTranslation = 0;  // a step's growth
    int rewardBonusLevel = 0;        // on top for the first win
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

// What the first win of a level pays.
struct CampaignFirstRewardConfig {
    ResourceType resourceType = ResourceType::money;
    int id = 0;
    std::vector<RewardFirstWinConfig> rewardsConfig;  // of the levels below levelStart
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
    // The same before it is drawn which blueprints they are, as windows announce it.
    std::vector<ResourceItem> GetResourceItemsFirstWinForRandomBluePrint(int level) const;

    FIELDS(configRewardGeneral, configRewardFirst)
};
