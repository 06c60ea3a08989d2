#pragma once
#include "battle/grid/grid_item.h"

// Knows which item lies where. Positions of items count from the middle of the grid, cells from its upper
// left corner. The grid does not own the items: remove them before they return to their pool.
class GridBase {
public:
    GridBase(GridCell gridSize, std::vector<GridCell> cellsIgnore);

    GridCell Size() const { return _gridSize; }
    void ChangeCellsIgnore(std::vector<GridCell> cells) { _cellsIgnore = std::move(cells); }  // locked ones
    GridItem* GetItem(GridCell cell) const;  // null if the cell is empty or outside of the grid

    // Returns the cells that an item would fill there, row by row, even those outside of the grid.
    std::vector<GridCell> GetTilesItem(const GridItem& item, GridCell position) const;
    // Ignores other items.
    bool CheckCanPlaceItem(const GridItem& item, GridCell position) const;
    // Drops an item. Returns true if the caller may place it; items in its way have then been pushed off.
    // Returns false if it does not fit, or was merged with an equal item.
    bool CheckItemFits(GridItem& item, GridCell position);
    // Returns the equal item that the item would merge with, or null. Their centres must be at most half a
    // cell apart in each direction; their rotation does not matter.
    GridItem* CheckMergeItem(const GridItem& item, GridCell position) const;
    // Returns the items that a drop would push off, or nothing if the item would merge.
    std::optional<std::vector<GridItem*>> GetItemsOverlap(const GridItem& item, GridCell position) const;

    void PlaceItem(GridItem& item, GridCell position);
    void RemoveTilesItem(GridItem& item);

private:
    std::vector<GridCell> CellsOfBox(const GridItem& item, GridCell position, bool isFilled) const;
    GridCell Middle() const { return {_gridSize.x / 2, _gridSize.y / 2}; }
    bool IsInside(GridCell cell) const;
    GridItem*& At(GridCell cell) { return _gridData[cell.y * _gridSize.x + cell.x]; }

    GridCell _gridSize;
    std::vector<GridItem*> _gridData;  // row by row
    std::vector<GridCell> _cellsIgnore;
};
