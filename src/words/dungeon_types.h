#pragma once
#include "base/enum_text.h"

#define TYPE_DUNGEONS(X) \
    X(coming_soon, 0) \
    X(gem_dungeon, 1) \
    X(death_coin_dungeon, 2) \
    X(relic_dungeon, 3) \
    X(trait_dungeon, 4) \
    X(pet_dungeon, 5)
DEFINE_ENUM(TypeDungeon, TYPE_DUNGEONS)
