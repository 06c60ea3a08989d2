#pragma once
#include "battle/grid/data_grid_map_config.h"
#include "modes/bag/item_grid.h"
#include "modes/campaign/bag/bag_pocket.h"
#include "modes/campaign/bag/chest_messages.h"
#include "modes/campaign/bag/item_unused.h"
#include "modes/campaign/bag/save_slot_campaign.h"

// The bag of a run, with the waiting row below it and the save slot. Items send a message when they are
// picked up, pushed out or merged; only this class takes them out of their places.
class ItemGridCampaign : public ItemGrid {
public:
    Part<ItemUnused> _itemUnused;
    Part<SaveSlotCampaign> _saveSlotCampaign;
    Part<BagPocket> _pocketPrefab;

    // Fills the bag, for a new run or a continued one.
    void InitCampaign();

    // ---- a wave ----
    // The items of a chest fly from there to the waiting row.
    void EnterWay(const EnterWayMessage& message, Vector2 chest);
    // Replaces the waiting items.
    void Reroll(const std::vector<ShortDataWeapon>& weapons);
    // Starts the fight with the items in the bag, and sells the waiting ones.
    void PlayGame();

    const std::vector<InventoryItem*>& GetWeaponUnused() const { return _itemUnused->Items(); }
    InventoryItem* ItemSaveSlot() const { return _saveSlotCampaign->ItemSaveSlot(); }  // may be null
    InventoryItem* ItemOnFinger() const { return _weaponDrag.Get(); }                  // may be null
    // Returns a place where the item fits. With `canPushOff` other items may be there, which it would push
    // out, but no merged ones.
    std::optional<Vector2> FindPlace(InventoryItem& item, bool canPushOff) const;
    // The item for which the save slot's tutorial offers a twin: the largest one of level 1, else of level 0,
    // else of level 2. Null if there is none.
    InventoryItem* GetItemInBagForSaveSlotTutorial() const;
    void UpgradeItemStartToLevelMax();

    // ---- called by its items ----
    std::vector<InventoryItem*> AllItems() const override;
    bool TellsAboutItems() const override;
    void OnItemFreed(const InventoryItem& item) const override;

    void Created() override;
    bool Drop(const PointerEvent& event, Object& dragged) override;
    void PointerMove(const PointerEvent& event) override;
    void PointerExit(const PointerEvent& event) override;
    FIELDS_BEYOND(ItemGrid, _itemUnused, _saveSlotCampaign, _pocketPrefab)

private:
    // ---- locked cells ----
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

    std::vector<GridCell> _cellsIgnore;  // locked; the first one opens next
    std::vector<GridCell> _newCells;     // open, but not shown yet
    std::vector<BagPocket*> _pockets;    // one below each cell
    Handle<InventoryItem> _weaponDrag;
    bool _isShowBonusSlot = false;
};
