#pragma once
#include "base/enum_text.h"

// Sections of the shop that other windows can open.
#define SHOP_TARGETS(X) X(REMOVE_AD, 1) X(HERO, 2) X(GEAR, 3) X(GEM, 4) X(DEATH_COIN, 5)
DEFINE_ENUM(ShopTarget, SHOP_TARGETS)

// Packs that the shop and its popups sell.
#define PACK_TYPES(X) \
    X(REMOVE_AD_NORMAL, 0) \
    X(REMOVE_AD_PREMIUM, 1) \
    X(HERO_PACK_1, 2) \
    X(HERO_PACK_2, 3) \
    X(HERO_PACK_3, 4) \
    X(GEAR, 5) \
    X(KEY_DUNGEON, 6) \
    X(STARTER_PACK, 7) \
    X(TRAIT_PACK, 8) \
    X(RELIC_PACK, 9) \
    X(X2_PACK, 10) \
    X(X3_PACK, 11) \
    X(ENERGY_PACK, 12) \
    X(X3_PACK_DISCOUNT, 13) \
    X(FREE_HERO, 14) \
    X(LEVEL_PACK, 15) \
    X(GEAR_CUSTOMIZE_PACK, 16) \
    X(PET_DURATION_PACK, 17) \
    X(PET_SHOP_PACK, 18)
DEFINE_ENUM(PackType, PACK_TYPES)
