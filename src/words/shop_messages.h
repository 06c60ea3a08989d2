#pragma once
#include "base/enum_text.h"

// Messages from the shop for quests and sales.

#define CHEST_TYPES(X) X(SILVER, 0) X(GOLD, 1)
DEFINE_ENUM(ChestType, CHEST_TYPES)

struct ShopOpenChestMessage {
    ChestType chestType;
    int numberOpen;
};
struct ShopOpenSpecialChestMessage {
    int numberOpen;  // 0: the player chose a piece of gear for a full meter
};
