#pragma once
#include "base/enum_text.h"

#define RELIC_TYPES(X) X(None, -1) X(r1, 0) X(r2, 1) X(r3, 2) X(r4, 3) X(r5, 4) X(r6, 5) X(r7, 6)
DEFINE_ENUM(RelicType, RELIC_TYPES)
