#pragma once
#include "base/enum_text.h"

#define HERO_RARITIES(X) X(A, 0) X(S, 1) X(SS, 2)
DEFINE_ENUM(HeroRarity, HERO_RARITIES)
