#pragma once
#include "battle/weapons/weapon_records.h"
#include "modes/campaign/run/campaign_config_data.h"
#include "words/weapon_types.h"

class InventoryItem;

// What the parts of the bag tell each other, and what quests and tutorials hear of it. An item lies in
// exactly one place; it changes its place only by these.

// ---- items ----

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

// ---- the save slot ----

struct AddSaveSLot {  // it took this item
    InventoryItem* item;
};
struct UnlockSaveSLot {};  // the player may use it for the rest of the run
struct ShowingSaveSlotTutorialMessage {
    std::string guideMessage;
};
struct ClickSaveSlotTutorialMessage {};

// ---- a wave ----

// The items of a chest are on their way to the waiting area.
struct EnterWayMessage {
    int currentWave = 1;
    std::vector<ShortDataWeapon> itemSpawn;
    ChestConfig chest;
};
struct ShowInventoryAfterOpenChestMessage {};  // and have arrived
struct RerollItemMessage {};

// What the bag does in a second, by ATTACK, HEAL and SHIELD; and what a dragged item would change.
struct ChangeStatMessage {
    std::map<WeaponEffectType, float> dtStats;
};
struct StatPreviewMessage {
    std::map<WeaponEffectType, float> dtStats;
};
