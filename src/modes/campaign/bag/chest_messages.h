#pragma once
#include "battle/weapons/weapon_records.h"
#include "modes/campaign/run/campaign_config_data.h"

class InventoryItem;

// Further messages of the campaign's bag.

// ---- a chest ----

// The items of a chest are on their way to the waiting row.
struct EnterWayMessage {
    int currentWave = 1;
    std::vector<ShortDataWeapon> itemSpawn;
    ChestConfig chest;
};
struct ShowInventoryAfterOpenChestMessage {};  // the items have arrived there
struct RerollItemMessage {};

// ---- the save slot ----

struct AddSaveSLot {  // it holds this item now
    InventoryItem* item;
};
struct UnlockSaveSLot {};  // the player may use it for the rest of the run
