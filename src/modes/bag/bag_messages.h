#pragma once
#include "words/weapon_types.h"

class InventoryItem;

// What the parts of a bag tell each other, and what quests and tutorials hear of it. An item lies in exactly
// one place; it changes its place only by these.

struct GrabItemMessage {  // the player lifts it: whoever held it lets it go
    InventoryItem* item;
};
struct UnusedItemMessage {  // it has no place: the waiting area takes it
    InventoryItem* item;
};
struct UsedItemMessage {};  // one was placed
struct MergeItemMessage {
    InventoryItem* item;       // has grown
    InventoryItem* itemMerge;  // used up; null when it grew by itself
};

// What the bag does in a second, by ATTACK, HEAL and SHIELD; and what a dragged item would change.
struct ChangeStatMessage {
    std::map<WeaponEffectType, float> dtStats;
};
struct StatPreviewMessage {
    std::map<WeaponEffectType, float> dtStats;
};
