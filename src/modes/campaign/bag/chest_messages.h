#pragma once
#include "battle/weapons/weapon_records.h"
#include "modes/campaign/run/campaign_config_data.h"

class InventoryItem;

// What the bag of a run hears and tells besides what every bag does.

// ---- a chest ----

// Its items are on their way to the waiting area.
struct EnterWayMessage {
    int currentWave = 1;
    std::vector<ShortDataWeapon> itemSpawn;
    ChestConfig chest;
};
struct ShowInventoryAfterOpenChestMessage {};  // and have arrived
struct RerollItemMessage {};

// ---- the save slot ----

struct AddSaveSLot {  // it took this item
    InventoryItem* item;
};
struct UnlockSaveSLot {};  // the player may use it for the rest of the run
