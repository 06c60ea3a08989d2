#include "modes/campaign/shop/shop_campaign_csv.h"

// The effects of all purchases on a stat add up, so each level brings only its own part.
float ShopOptionConfigCsv::ValueBought(int level) const {
    bool isStat = effectType == EffectType::stat_change || effectType == EffectType::base_stat_change;
    if (!isStat) return limitBaseValue + limitLevelUp * static_cast<float>(level - 1);
    return level <= 1 ? limitBaseValue : limitLevelUp;
}

EffectData ShopOptionConfigCsv::GetEffectData(int level, bool isAllEffect) const {
    float value = ValueBought(level);
    for (int below = 1; isAllEffect && below < level; ++below) value += ValueBought(below);
    EffectData effect;
    effect.effectType = effectType;
    effect.effectTarget = effectTarget;
    effect.effectValue = value;
    effect.effectCalculation = effectCalculation;
    effect.effectDuration = isInfinityAdd ? EffectConstant::DURATION_ENDLESS : 0;
    effect.effectTargetId = effectTargetId;
    return effect;
}

int ShopCampaignCsv::GetIdMoreSlot() const {
    auto found = std::ranges::find(shopOptionConfig, EffectType::more_slot, &ShopOptionConfigCsv::effectType);
    return found == shopOptionConfig.end() ? -1 : found->id;
}
