#include "modes/campaign/run/campaign_reward_config_data.h"

#include "base/game.h"
#include "base/random.h"
#include "core/text/utility_game.h"
#include "economy/rewards/resource_service.h"

namespace {

int Growth(int level, int levelStart, int levelRange, int translation) {
    return levelRange == 0 ? 0 : (level - levelStart) / levelRange * translation;
}

std::vector<ResourceItem> WithoutEmpty(std::vector<ResourceItem> items) {
    std::erase_if(items, [](const ResourceItem& item) { return item.Quantity <= 0; });
    return ResourceService::CombineResources(items);
}

}

ResourceItem CampaignRewardConfig::GetReward(int level, int wavesPass, int allWaves, bool winReward) const {
    if (level < levelStart) return {resourceType, id, 0};
    int growth = Growth(level, levelStart, levelRange, valueRewardTranslation);
    int value = Single<Random>().Range(baseMinValueReward + growth, baseMaxValueReward + growth + 1);
    if (winReward) return {resourceType, id, value + rewardBonusLevel};
    if (wavesPass > allWaves) return {resourceType, id, value};
    float share = static_cast<float>(wavesPass) / static_cast<float>(std::max(allWaves, 1));
    return {resourceType, id, UtilityGame::ToInt(share * static_cast<float>(value))};
}

ResourceItem CampaignFirstRewardConfig::GetReward(int level) const {
    if (level >= levelStart) {
        return {resourceType, id,
                valueReward + Growth(level, levelStart, levelRange, valueRewardTranslation)};
    }
    auto range = std::ranges::find_if(
        rewardsConfig, [&](const RewardFirstWinConfig& row) { return level <= row.levelEndConfig; });
    return {resourceType, id, range == rewardsConfig.end() ? 0 : range->valueRewardConfig};
}

std::vector<ResourceItem> CampaignRewardConfigData::GetResourceItemsFirstWin(int level) const {
    std::vector<ResourceItem> rewards;
    for (const CampaignFirstRewardConfig& row : configRewardFirst) rewards.push_back(row.GetReward(level));
    return WithoutEmpty(ResourceService::GetRewardConverted(rewards, true));
}

std::vector<ResourceItem> CampaignRewardConfigData::GetResourceItemsFirstWinForRandomBluePrint(
    int level) const {
    std::vector<ResourceItem> rewards;
    for (const CampaignFirstRewardConfig& row : configRewardFirst) rewards.push_back(row.GetReward(level));
    return WithoutEmpty(std::move(rewards));
}
