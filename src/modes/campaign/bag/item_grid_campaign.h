#pragma once
#include "battle/grid/grid_base.h"
#include "modes/campaign/bag/item_unused.h"

// One cell of the bag, as it shows.
class CellGrid : public Component {
public:
    void SetLocked(bool isLocked) { GetObject().SetActive(!isLocked); }
};

// The bag of a run: its cells, the items in it and those that wait below.
class ItemGridCampaign : public TouchTarget {
public:
    Part<Object> _rootSpawnCell;
    Part<Object> _rootSpawnItem;  // also where drops are measured from: the middle of the grid
    Part<CellGrid> _cellPrefabs;
    Part<ItemUnused> _itemUnused;

    // For a new run.
    void InitCampaign();
    // The items of a chest arrive.
    void EnterWay(const EnterWayMessage& message);
    // Hands what lies in the bag to the fight; what waits is gone.
    void PlayGame();
    void ResetAllWeapon();  // after a wave

    const std::vector<InventoryItem*>& WeaponsInBag() const { return weaponsInBag; }
    const std::vector<InventoryItem*>& GetWeaponUnused() const { return _itemUnused->Items(); }

    void Created() override;
    bool Drop(const PointerEvent& event, Object& dragged) override;
    FIELDS(_rootSpawnCell, _rootSpawnItem, _cellPrefabs, _itemUnused)

private:
    InventoryItem& SpawnItem(const ShortDataWeapon& weapon, Vector2 position, Object& parent) const;
    void SpawnItemOnStartGame();
    void PlaceItem(InventoryItem& item, GridCell position);
    void TakeOut(InventoryItem& item);
    GridCell GetTiledGridPosition(Vector2 point) const;
    Vector2 PlaceOf(const InventoryItem& item) const;
    void CheckPlaceChangeValueStats() const;

    std::optional<GridBase> _gridBase;
    std::vector<InventoryItem*> weaponsInBag;  // in the order in which they were placed
};
