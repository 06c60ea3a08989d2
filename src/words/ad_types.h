#pragma once
#include "base/enum_text.h"

// The places of the game that offer a rewarded video. Reports use these names.
#define AD_PLACEMENT_TYPES(X) \
    X(default_, 0) \
    X(shop_death_coin, 1) \
    X(first_ad_bonus, 2) \
    X(dungeon_get_key, 3) \
    X(campaign_booster, 4) \
    X(campaign_extra_item, 5) \
    X(campaign_bonus_slot, 6) \
    X(campaign_reward_lose, 7) \
    X(campaign_reward_win, 8) \
    X(shop_sliver_chest, 9) \
    X(reroll_shop_campaign, 10) \
    X(reroll_item, 11) \
    X(save_slot_campaign, 12) \
    X(afk_reward, 13) \
    X(add_energy_group, 14) \
    X(add_quest_daily, 15) \
    X(shop_gold_chest, 16) \
    X(add_tower_ticket, 17) \
    X(revive_hero, 18) \
    X(summon_pet, 19) \
    X(daily_quest, 20) \
    X(mine_axe, 21)
DEFINE_ENUM(AdPlacementType, AD_PLACEMENT_TYPES)
