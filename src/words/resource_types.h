#pragma once
#include "base/enum_text.h"

// Currencies. Their names are keys of icons, texts and save files.
#define MONEY_TYPES(X) \
    X(none, -1) \
    X(gold, 0) \
    X(gem, 1) \
    X(death_coin, 2) \
    X(trait, 3) \
    X(exp_shard, 4) \
    X(blueprint_helmet, 5) \
    X(blueprint_armor, 6) \
    X(blueprint_charm, 7) \
    X(blueprint_spell_book, 8) \
    X(relic, 9) \
    X(silver_key, 10) \
    X(gold_key, 11) \
    X(blueprint_random, 12) \
    X(key_dungeon_relic, 13) \
    X(key_dungeon_death_coin, 14) \
    X(key_dungeon_trait, 15) \
    X(key_dungeon_gem, 16) \
    X(energy, 17) \
    X(enhance_stone, 18) \
    X(special_key, 19) \
    X(tower_ticket, 20) \
    X(pet_food, 21) \
    X(egg, 22) \
    X(spirit_stone, 23) \
    X(ever_stone, 24) \
    X(key_dungeon_pet, 25) \
    X(mine_axe, 26) \
    X(lucky_cart, 27)
DEFINE_ENUM(MoneyType, MONEY_TYPES)

// Everything that can be a reward or a cost.
#define RESOURCE_TYPES(X) \
    X(none, -1) \
    X(money, 0) \
    X(remove_ad, 1) \
    X(hero, 2) \
    X(weapon, 3) \
    X(blue_print_random, 4) \
    X(gear_helmet, 5) \
    X(gear_armor, 6) \
    X(gear_charm, 7) \
    X(gear_spell_book, 8) \
    X(x2_speed, 9) \
    X(bonus_ticket_dungeon, 10) \
    X(skip_explore, 11) \
    X(bonus_time_afk_reward, 12) \
    X(bonus_reward_explore, 13) \
    X(bonus_money, 14) \
    X(billet_helmet, 15) \
    X(billet_armor, 16) \
    X(billet_charm, 17) \
    X(billet_spell_book, 18) \
    X(open_chest, 19) \
    X(customize_reward, 20) \
    X(lucky_gem_bag, 21) \
    X(pet, 22) \
    X(daily_quest_score, 23) \
    X(carnival_activity_point, 24) \
    X(mine_bomb, 25) \
    X(mine_ice_brick, 26) \
    X(pet_random, 27) \
    X(mine_bonus_spirit_stone, 28) \
    X(mine_bonus_max_pick_axe, 29) \
    X(mine_auto, 30)
DEFINE_ENUM(ResourceType, RESOURCE_TYPES)

inline bool IsGear(ResourceType type) {
    return type >= ResourceType::gear_helmet && type <= ResourceType::gear_spell_book;
}
inline bool IsBillet(ResourceType type) {
    return type >= ResourceType::billet_helmet && type <= ResourceType::billet_spell_book;
}

#define RESOURCE_RARITIES(X) \
    X(none, -1) \
    X(common, 0) \
    X(uncommon, 1) \
    X(rare, 2) \
    X(epic, 3) \
    X(legendary, 4) \
    X(mythic, 5) \
    X(exotic, 6) \
    X(immortal, 7)
DEFINE_ENUM(ResourceRarity, RESOURCE_RARITIES)

// Where a reward comes from: a developer, the game, a purchase, a rewarded video.
#define RESOURCE_FROM_TYPES(X) X(cheat, -1) X(normal, 0) X(iap, 1) X(ads, 2)
DEFINE_ENUM(ResourceFromType, RESOURCE_FROM_TYPES)

// What the player did to earn something. Reports use these names.
#define EARN_SOURCES(X) \
    X(cheat, -1) \
    X(gift_code, 0) \
    X(campaign, 1) \
    X(dungeon, 3) \
    X(gem_dungeon, 4) \
    X(death_coin_dungeon, 5) \
    X(relic_dungeon, 6) \
    X(trait_dungeon, 7) \
    X(skill_upgrade, 8) \
    X(weapon_collection, 9) \
    X(daily_quest, 10) \
    X(weekly_quest, 11) \
    X(shop, 20) \
    X(afk_reward, 21) \
    X(explore, 22) \
    X(monthly_vip, 23) \
    X(lifetime_vip, 24) \
    X(daily_claim, 25) \
    X(endless_sale, 26) \
    X(afk_reward_ad, 28) \
    X(energy_ad, 29) \
    X(energy_daily, 30) \
    X(energy_purchase, 31) \
    X(energy_refill, 32) \
    X(relic_fund, 33) \
    X(trait_fund, 34) \
    X(battle_pass, 35) \
    X(upgrade_stat_bonus, 36) \
    X(chest_special, 37) \
    X(tower, 38) \
    X(tower_ticket_refill, 39) \
    X(add_ticket_tower_by_gem, 40) \
    X(add_ticket_tower_by_ad, 41) \
    X(tower_clear, 42) \
    X(chest_sliver, 43) \
    X(chest_gold, 44) \
    X(supplies_pack, 45) \
    X(compensate_trait, 46) \
    X(pet_dungeon, 47) \
    X(daily_reward, 48) \
    X(daily_reward_bonus, 49) \
    X(weekly_reward_bonus, 50) \
    X(mine_regen, 51) \
    X(mine_watch_ad, 52) \
    X(mine, 53) \
    X(seven_days_carnival, 54) \
    X(mine_vip, 55) \
    X(lucky_cart, 56)
DEFINE_ENUM(EarnSource, EARN_SOURCES)

// What the player spent something on. Reports use these names.
#define SPEND_SOURCES(X) \
    X(none, -2) \
    X(cheat, -1) \
    X(reroll_item, 1) \
    X(upgrade_skill, 2) \
    X(reroll_shop_campaign, 3) \
    X(upgrade_shop_campaign, 4) \
    X(revive_campaign, 5) \
    X(trait_change, 6) \
    X(gear_upgrade, 7) \
    X(relic_unlock, 8) \
    X(relic_enhance, 9) \
    X(upgrade_hero, 10) \
    X(shop, 11) \
    X(buy_hero, 12) \
    X(dungeon_win, 13) \
    X(sweep_dungeon, 14) \
    X(battle_reroll_skill, 15) \
    X(battle_skill, 16) \
    X(battle_reroll_weapon, 17) \
    X(battle, 18) \
    X(explore, 19) \
    X(campaign, 20) \
    X(upgrade_stat, 21) \
    X(buy_ticket_tower, 22) \
    X(start_tower, 23) \
    X(chest_sliver, 24) \
    X(chest_gold, 25) \
    X(chest_special, 26) \
    X(gear_advance, 27) \
    X(pet_summon, 28) \
    X(pet_upgrade, 29) \
    X(pet_build, 30) \
    X(mine, 31)
DEFINE_ENUM(SpendSource, SPEND_SOURCES)
