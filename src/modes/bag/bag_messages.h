#pragma once
#include "words/weapon_types.h"

class InventoryItem;

// Messages between the parts of a bag; quests and tutorials listen to some of them, too. An item is always in
// exactly one place.

struct GrabItemMessage {  // the player picks the item up: it leaves its place
    InventoryItem* item;
};
struct UnusedItemMessage {  // the item has no place any more: it moves to the waiting row
    InventoryItem* item;
};
struct UsedItemMessage {};  // an item was placed in the bag
struct MergeItemMessage {
    InventoryItem* item;       // its level has risen
    InventoryItem* itemMerge;  // the twin that is used up; null if the level rose without a merge
};

// Damage, healing and shield that the bag brings per second. StatPreviewMessage: by how much these would
// change if the player dropped the dragged item now.
struct ChangeStatMessage {
    std::map<WeaponEffectType, float> dtStats;
};
struct StatPreviewMessage {
    std::map<WeaponEffectType, float> dtStats;
};
