#pragma once
#include "base/enum_text.h"

// Features that are unlocked during the game.
#define FEATURE_TYPES(X) \
    X(coming_soon, -1) \
    X(uprgade_stat, 0) \
    X(gear, 1) \
    X(dungeon_coin, 2) \
    X(dungeon_gem, 3) \
    X(dungeon_trait, 4) \
    X(trait, 5) \
    X(dungeon_relic, 6) \
    X(relic, 7) \
    X(hero, 8) \
    X(x2_speed, 9) \
    X(quest, 10) \
    X(explore, 11) \
    X(afk_reward, 12) \
    X(vip_card, 13) \
    X(endless_sale, 14) \
    X(funding_campaign, 15) \
    X(funding_relic, 16) \
    X(funding_trait, 17) \
    X(remove_ad_trigger, 18) \
    X(collection, 19) \
    X(tower, 20) \
    X(shop, 21) \
    X(pet_slot_0, 22) \
    X(pet_slot_1, 23) \
    X(pet_slot_2, 24) \
    X(pet_build, 25) \
    X(pet_build_slot_0, 26) \
    X(pet_build_slot_1, 27) \
    X(pet_build_slot_2, 28) \
    X(pet_build_slot_3, 29) \
    X(pet_build_slot_4, 30) \
    X(trait_old, 31) \
    X(pet, 32) \
    X(dungeon_pet, 33) \
    X(daily_reward, 34)
DEFINE_ENUM(FeatureType, FEATURE_TYPES)
