#pragma once
#include "base/enum_text.h"

// The badges that ask for the player's attention. Each is a node in the tree of NotificationService.
#define NOTIFICATION_TYPES(X) \
    X(NONE, 0) \
    X(SKILL, 1) \
    X(DUNGEON, 2) \
    X(EQUIPMENT, 3) \
    X(TRAIT, 4) \
    X(RELIC, 5) \
    X(HERO, 6) \
    X(SHOP, 7) \
    X(DUNGEON_DEATH_COIN, 8) \
    X(DUNGEON_GEM, 9) \
    X(DUNGEON_RELIC, 10) \
    X(DUNGEON_TRAIT, 11) \
    X(GEAR, 12) \
    X(GEAR_HELMET_SLOT, 13) \
    X(GEAR_ARMOR_SLOT, 14) \
    X(GEAR_CHARM_SLOT, 15) \
    X(GEAR_SPELL_BOOK_SLOT, 16) \
    X(COLLECTION, 17) \
    X(COLLECTION_WEAPON, 18) \
    X(QUEST, 19) \
    X(DAILY_QUEST, 20) \
    X(WEEKLY_QUEST, 21) \
    X(FIRST_REWARD, 22) \
    X(ENERGY, 23) \
    X(ENERGY_ADS, 24) \
    X(ENERGY_DAILY, 25) \
    X(FUNDING, 26) \
    X(FUNDING_CAMPAIGN, 27) \
    X(FUNDING_TRAIT, 28) \
    X(FUNDING_RELIC, 29) \
    X(AFK_REWARD, 30) \
    X(VIP_CARD, 31) \
    X(CAMPAIGN, 32) \
    X(VIP_CARD_DAILY, 33) \
    X(VIP_CARD_MONTHLY, 34) \
    X(VIP_CARD_LIFETIME, 35) \
    X(ENDLESS_SALE, 36) \
    X(SETTING, 37) \
    X(COMMUNITY, 38) \
    X(SHOP_CHEST, 39) \
    X(SHOP_CURRENCY, 40) \
    X(SPECIAL_CHEST, 41) \
    X(TOWER, 42) \
    X(DUNGEON_PET, 43) \
    X(MENU, 44) \
    X(DAILY_REWARD, 45) \
    X(PET, 46) \
    X(PET_LIST, 47) \
    X(PET_SUMMON, 48) \
    X(SEVEN_DAYS_CARNIVAL, 49) \
    X(MINE, 50) \
    X(CHALLENGE, 51) \
    X(LUCKY_CART, 52) \
    X(VIP_CARD_MINE, 53)
DEFINE_ENUM(NotificationType, NOTIFICATION_TYPES)
