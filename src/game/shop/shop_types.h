#pragma once
#include "base/enum_text.h"

// Sections of the shop that others lead to.
#define SHOP_TARGETS(X) X(REMOVE_AD, 1) X(HERO, 2) X(GEAR, 3) X(GEM, 4) X(DEATH_COIN, 5)
DEFINE_ENUM(ShopTarget, SHOP_TARGETS)
