#pragma once
#include "base/enum_text.h"

// What the shop tells quests and sales.

#define CHEST_TYPES(X) X(SILVER, 0) X(GOLD, 1)
DEFINE_ENUM(ChestType, CHEST_TYPES)

struct ShopOpenChestMessage {
    ChestType chestType;
    int numberOpen;
};
struct ShopOpenSpecialChestMessage {
    int numberOpen;  // 0: a piece of gear was chosen for a full meter
};
