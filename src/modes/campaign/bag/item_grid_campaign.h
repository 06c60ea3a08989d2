#pragma once
#include "battle/grid/data_grid_map_config.h"
#include "battle/grid/grid_base.h"
#include "modes/campaign/bag/bag_messages.h"
#include "modes/campaign/bag/cell_grid.h"
#include "modes/campaign/bag/item_unused.h"
#include "modes/campaign/bag/save_slot_campaign.h"

// The bag of a run: its cells, the items in it, those that wait below and the one in the save slot. Items
// tell it when they are lifted, pushed off or merged; it is the only one to take them out of their places.
class ItemGridCampaign : public TouchTarget {
public:
    Part<Object> _rootSpawnCell;
    Part<Object> _rootSpawnItem;  // also where drops are measured from: the middle of the grid
    Part<CellGrid> _cellPrefabs;
    Part<SpriteView> _flapLeft, _flapRight;
    Part<ItemUnused> _itemUnused;
    Part<SaveSlotCampaign> _saveSlotCampaign;

    bool BlockPickItemInGrid = false;  // while a new player learns to put others in

    // For a new run, or for the saved one that goes on.
    void InitCampaign();

    // ---- a wave ----
    // The items of a chest arrive.
    void EnterWay(const EnterWayMessage& message);
    // Others come instead of those that wait.
    void Reroll(const std::vector<ShortDataWeapon>& weapons);
    // Hands what lies in the bag to the fight; what waits is sold.
    void PlayGame();
    void ResetAllWeapon();  // after a wave

    const std::vector<InventoryItem*>& WeaponsInBag() const { return weaponsInBag; }
    const std::vector<InventoryItem*>& GetWeaponUnused() const { return _itemUnused->Items(); }
    InventoryItem* ItemSaveSlot() const { return _saveSlotCampaign->ItemSaveSlot(); }  // may be null
    // Where it could be put: a free place, or else one where it pushes others off.
    std::optional<Vector2> FreePlace(InventoryItem& item) const;
    // What the player is taught to keep a twin for: small levels first, then large items. May be null.
    InventoryItem* GetItemInBagForSaveSlotTutorial() const;
    void UpgradeItemStartToLevelMax();

    void Created() override;
    bool TakesPress() const override { return false; }
    bool Drop(const PointerEvent& event, Object& dragged) override;
    void PointerMove(const PointerEvent& event) override;
    void PointerExit(const PointerEvent& event) override;
    FIELDS(_rootSpawnCell, _rootSpawnItem, _cellPrefabs, _flapLeft, _flapRight, _itemUnused,
           _saveSlotCampaign)

private:
    // ---- building ----
    void BuildCells(GridCell size);
    void UnlockNewSlots();
    void SetStateAdsUnlockSlot(bool isOffered);
    static void OnAdBonusSlotClick();
    CellGrid& ViewOf(GridCell cell) const { return *_cells[cell.y * _gridBase->Size().x + cell.x]; }

    // ---- filling ----
    InventoryItem& SpawnItem(const ShortDataWeapon& weapon) const;
    void AddItemToWaiting(const std::vector<ShortDataWeapon>& weapons);
    void SpawnItemOnStartGame(const GridMapDataCsv& map);
    void SpawnItemOldGame();
    bool PlaceWhereItFits(InventoryItem& item, GridCell position);
    void SpawnRewardChest(const ChestConfig& chest) const;

    // ---- moving ----
    void GrabItem(InventoryItem& item);
    void UnusedItem(InventoryItem& item);
    void MergeItem(const MergeItemMessage& message);
    void TakeOut(InventoryItem& item);
    void PlaceItem(InventoryItem& item, GridCell position);
    void CaculateSortingOrder(const InventoryItem& item) const;
    void OnItemSettled();
    GridCell GetTiledGridPosition(Vector2 point) const;
    Vector2 PlaceOf(const InventoryItem& item, GridCell position) const;

    // ---- showing ----
    void CheckHightLight(InventoryItem& item, GridCell position) const;
    void ResetHightLight() const;
    void CheckDragChangeValueStats(InventoryItem& item, GridCell position) const;
    void CheckPlaceChangeValueStats() const;
    std::vector<InventoryItem*> AllItems() const;
    void ShowMergeableItems(bool isShown) const;
    void ShowAnimCanMerge(const InventoryItem& item) const;
    void HideAnimCanMerge() const;

    std::vector<CellGrid*> _cells;  // row by row
    std::vector<GridCell> _cellsIgnore;
    std::optional<GridBase> _gridBase;
    std::vector<InventoryItem*> weaponsInBag;  // in the order in which they were placed
    Handle<InventoryItem> _weaponDrag;
    bool _isShowBonusSlot = false;
};
