#pragma once
#include "battle/grid/grid_base.h"
#include "modes/bag/bag_messages.h"
#include "modes/bag/cell_grid.h"
#include "modes/bag/inventory_item.h"

// A bag on the screen of a battle: its cells, the items in them, and their values per second.
class ItemGrid : public TouchTarget {
public:
    Part<Object> _rootSpawnCell;
    Part<Object> _rootSpawnItem;  // parent of the items; its position is the centre of the grid
    Part<CellGrid> _cellPrefabs;
    Part<SpriteView> _flapLeft, _flapRight;

    bool BlockPickItemInGrid = false;  // items in the bag cannot be moved

    const std::vector<InventoryItem*>& WeaponsInBag() const { return weaponsInBag; }
    void ResetAllWeapon();  // after a wave

    // ---- called by its items ----
    // Waiting items come first.
    virtual std::vector<InventoryItem*> AllItems() const { return weaponsInBag; }
    virtual bool TellsAboutItems() const { return true; }  // a tap on an item shows its details
    // Called after a video: the extra item now belongs to the player.
    virtual void OnItemFreed(const InventoryItem& item) const {}

    bool TakesPress() const override { return false; }
    FIELDS(_rootSpawnCell, _rootSpawnItem, _cellPrefabs, _flapLeft, _flapRight)

protected:
    void Build(GridCell size, std::vector<GridCell> locked);
    static const Sprite* BagPicture(std::string_view part);  // of the equipped hero's bag
    CellGrid& ViewOf(GridCell cell) const { return *_cells[cell.y * _gridBase->Size().x + cell.x]; }

    InventoryItem& SpawnItem(const ShortDataWeapon& weapon, Object& parent) const;
    bool PlaceWhereItFits(InventoryItem& item, GridCell position);
    virtual void OnItemPlaced() { CheckPlaceChangeValueStats(); }
    GridCell GetTiledGridPosition(Vector2 point) const;
    Vector2 PlaceOf(const InventoryItem& item, GridCell position) const;

    void HandOverToFight() const;
    // Damage, healing and shield of `items` per second, as if each were `levelsMore` levels higher.
    static std::map<WeaponEffectType, float> ValuesOf(const std::vector<InventoryItem*>& items,
                                                      int levelsMore = 0);
    void CheckPlaceChangeValueStats() const;

    std::vector<CellGrid*> _cells;  // row by row
    std::optional<GridBase> _gridBase;
    std::vector<InventoryItem*> weaponsInBag;  // in the order in which they were placed

private:
    void PlaceItem(InventoryItem& item, GridCell position);
    void CaculateSortingOrder(const InventoryItem& item) const;
};
