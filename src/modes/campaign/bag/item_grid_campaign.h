#pragma once
#include "battle/grid/data_grid_map_config.h"
#include "modes/bag/item_grid.h"
#include "modes/campaign/bag/bag_pocket.h"
#include "modes/campaign/bag/chest_messages.h"
#include "modes/campaign/bag/item_unused.h"
#include "modes/campaign/bag/save_slot_campaign.h"

// The bag of a run: its cells, the items in it, those that wait below and the one in the save slot. Items
// tell it when they are lifted, pushed off or merged; it is the only one to take them out of their places.
class ItemGridCampaign : public ItemGrid {
public:
    Part<ItemUnused> _itemUnused;
    Part<SaveSlotCampaign> _saveSlotCampaign;
    Part<BagPocket> _pocketPrefab;

    // For a new run, or for the saved one that goes on.
    void InitCampaign();

    // ---- a wave ----
    // The items of a chest arrive from there.
    void EnterWay(const EnterWayMessage& message, Vector2 chest);
    // Others come instead of those that wait.
    void Reroll(const std::vector<ShortDataWeapon>& weapons);
    // Hands what lies in the bag to the fight; what waits is sold.
    void PlayGame();

    const std::vector<InventoryItem*>& GetWeaponUnused() const { return _itemUnused->Items(); }
    InventoryItem* ItemSaveSlot() const { return _saveSlotCampaign->ItemSaveSlot(); }  // may be null
    // Where it could be put: a free place, or any.
    std::optional<Vector2> FindPlace(InventoryItem& item, bool canPushOff) const;
    // What the player is taught to keep a twin for: small levels first, then large items. May be null.
    InventoryItem* GetItemInBagForSaveSlotTutorial() const;
    void UpgradeItemStartToLevelMax();

    // ---- what its items ask ----
    std::vector<InventoryItem*> AllItems() const override;
    bool TellsAboutItems() const override;
    void OnItemFreed(const InventoryItem& item) const override;

    void Created() override;
    bool Drop(const PointerEvent& event, Object& dragged) override;
    void PointerMove(const PointerEvent& event) override;
    void PointerExit(const PointerEvent& event) override;
    FIELDS_BEYOND(ItemGrid, _itemUnused, _saveSlotCampaign, _pocketPrefab)

private:
    // ---- places to come ----
    void BuildPockets();
    void ShowPockets() const;
    void UnlockNewSlots();
    void ShowNewCells();
    void SetStateAdsUnlockSlot(bool isOffered);
    static void OnAdBonusSlotClick();

    // ---- filling ----
    std::vector<InventoryItem*> AddItemToWaiting(const std::vector<ShortDataWeapon>& weapons);
    void SpawnItemOnStartGame(const GridMapDataCsv& map);
    void SpawnItemOldGame();
    void SpawnRewardChest(const ChestConfig& chest) const;

    // ---- moving ----
    void GrabItem(InventoryItem& item);
    void UnusedItem(InventoryItem& item);
    void MergeItem(const MergeItemMessage& message);
    void TakeOut(InventoryItem& item);
    void OnItemPlaced() override;
    void OnItemSettled();

    // ---- showing ----
    void CheckHightLight(InventoryItem& item, GridCell position) const;
    void ResetHightLight() const;
    void CheckDragChangeValueStats(InventoryItem& item, GridCell position) const;
    void ShowMergeableItems(bool isShown) const;
    void ShowAnimCanMerge(const InventoryItem& item) const;
    void HideAnimCanMerge() const;

    std::vector<GridCell> _cellsIgnore;  // locked; the first one is the next to open
    std::vector<GridCell> _newCells;     // open, but not yet seen so
    std::vector<BagPocket*> _pockets;    // below each cell
    Handle<InventoryItem> _weaponDrag;
    bool _isShowBonusSlot = false;
};
