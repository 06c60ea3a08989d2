#include "lobby/afk_reward/afk_reward_config_data.h"

#include "core/text/utility_game.h"

std::vector<RewardAfk> AfkRewardConfigData::GetRates(int level) const {
    if (level < levelCampaignUseLinear) {
        const AfkRewardConfig* row = afkRewardConfigs.Find(level);
        return row ? row->rewardAfks : std::vector<RewardAfk>();
    }
    std::vector<RewardAfk> rates;
    for (const AfkRewardLinear& row : afkRewardLinears) {
        rates.push_back(row.AtLevel(level - levelCampaignUseLinear));
    }
    return rates;
}

std::vector<ResourceItem> AfkRewardConfigData::GetRewardAfk(int level, int time) const {
    std::vector<ResourceItem> rewards;
    for (const RewardAfk& rate : GetRates(level)) {
        int quantity = UtilityGame::ToInt(std::floor(rate.GetQuantity(time)));
        if (rate.resourceType == ResourceType::pet || quantity < 1) continue;
        rewards.emplace_back(rate.resourceType, rate.resourceId, quantity);
    }
    return rewards;
}

std::pair<float, int> AfkRewardConfigData::GetPetsRewardAfk(int level, int time) const {
    for (const RewardAfk& rate : GetRates(level)) {
        if (rate.resourceType == ResourceType::pet) return {rate.GetQuantity(time), rate.GetTimeLeft(time)};
    }
    return {};
}
