#pragma once
#include "base/handle.h"
#include "battle/grid/grid_cell.h"

// An item of the bag, as the grid and the fight see it: a weapon with its shape. Players see and drag the
// derived class InventoryItem. Tests can derive their own.
class GridItem {
public:
    virtual ~GridItem() = default;
    virtual const Mortal* HandleOwner() const = 0;  // so that fights can keep a Handle

    virtual int ID() const = 0;  // of its weapon
    int level = 0;               // from 0
    virtual int LevelMax() const = 0;
    bool CanMerge(const GridItem& other) const {
        return ID() == other.ID() && level == other.level && level < LevelMax();
    }

    // The size of its box in cells, and which of them it fills, row by row from the top.
    virtual int Width() const = 0;
    virtual int Height() const = 0;
    virtual const std::vector<bool>& OccupiedGridRotated() const = 0;

    // Set by the grid.
    bool isInGrid = false;
    GridCell Position;                 // of its box's upper left cell, from the middle of the grid
    std::vector<GridCell> currentPos;  // cells that it fills
    std::vector<GridCell> ignorePos;   // cells of its box that it leaves free

    // ---- called by the grid ----
    virtual void MergeItem(GridItem& itemMerge) = 0;  // merges the other item into this one
    virtual void LeaveGrid() = 0;                     // pushed off: it must find another place

    // ---- called by its weapon during a fight ----
    virtual void SetCoolDownWeapon(float value) = 0;  // 1 when it was just used, 0 when it is ready
    // `unfreezeCallback` is called if the player taps the weapon free early.
    virtual void FreezeWeapon(bool isActive, std::function<void()> unfreezeCallback) = 0;
};
