#pragma once
#include "base/handle.h"
#include "battle/grid/grid_cell.h"

// An item of the bag, as grid and fight know it: a weapon in its shape. What the player sees and drags is its
// InventoryItem; a test may derive its own.
class GridItem {
public:
    virtual ~GridItem() = default;
    virtual const Mortal* HandleOwner() const = 0;  // so that fights can keep handles

    virtual int ID() const = 0;  // of its weapon
    int level = 0;               // from 0
    virtual int LevelMax() const = 0;
    bool CanMerge(const GridItem& other) const {
        return ID() == other.ID() && level == other.level && level < LevelMax();
    }

    // Its box, in cells, and which of them it fills, row by row from the top.
    virtual int Width() const = 0;
    virtual int Height() const = 0;
    virtual const std::vector<bool>& OccupiedGridRotated() const = 0;

    // Where it lies; the grid writes these.
    bool isInGrid = false;
    GridCell Position;                 // of its box's upper left cell, from the middle of the grid
    std::vector<GridCell> currentPos;  // cells that it fills
    std::vector<GridCell> ignorePos;   // cells of its box that it leaves free

    // ---- asked of it by the grid ----
    virtual void MergeItem(GridItem& itemMerge) = 0;  // grows by the other one, which is used up
    virtual void LeaveGrid() = 0;                     // pushed off: it looks for another place

    // ---- told by its weapon during a fight ----
    virtual void SetCoolDownWeapon(float value) = 0;  // 1 when it was just used, 0 when it is ready
    // The call comes when the player taps it free before its time.
    virtual void FreezeWeapon(bool isActive, std::function<void()> unfreezeCallback) = 0;
};
