#pragma once
#include "base/table_rows.h"
#include "battle/bonuses/effect_data.h"
#include "words/weapon_types.h"

// An item that the campaign's merchant sells. Each level makes its effect stronger.
struct ShopOptionConfigCsv {
    int id = 0;
    RarityEnum rarityEnum = RarityEnum::NONE;
    int cost = 0;                // gold
    bool isInfinityAdd = false;  // lasts for the whole run
    EffectType effectType = EffectType::None;
    float limitBaseValue = 0;  // of the first level; `regen_health` is sold only below this share of health
    float limitLevelUp = 0;    // added by each further level
    CalculationType effectCalculation = CalculationType::none;
    EffectTarget effectTarget = EffectTarget::hero;
    int effectTargetId = 0;
    int levelMax = -1;  // below 0 for no limit

    // The effect of buying this level. With `isAllEffect` it includes all levels below, for a continued run.
    EffectData GetEffectData(int level, bool isAllEffect) const;
    float GetEffectValueByLevel(int level) const {
        return level < 1 ? 0 : limitBaseValue + limitLevelUp * static_cast<float>(level - 1);
    }

    int Key() const { return id; }
    FIELDS(id, rarityEnum, cost, isInfinityAdd, effectType, limitBaseValue, limitLevelUp, effectCalculation,
           effectTarget, effectTargetId, levelMax)

private:
    float ValueBought(int level) const;
};

struct ShopCampaignCsv {
    static constexpr std::string_view Key = "ShopCampaign.ShopCampaignCsv";
    int indexItemShopShow = 0;  // how many are offered at once
    int costChipReroll = 0;     // gems
    TableRows<ShopOptionConfigCsv> shopOptionConfig;

    EffectData GetEffectData(int id, int level, bool isAllEffect) const {
        return shopOptionConfig.Get(id).GetEffectData(level, isAllEffect);
    }
    int GetIdMoreSlot() const;  // the item that adds a cell to the bag; -1 if there is none

    FIELDS(indexItemShopShow, costChipReroll, shopOptionConfig)
};
