#pragma once
#include "battle/grid/grid_item.h"

// Which item lies where. Positions of items are counted from the middle of the grid, cells from its upper
// left corner. It only refers to the items: they leave it before they go back to their pool.
class GridBase {
public:
    GridBase(GridCell gridSize, std::vector<GridCell> cellsIgnore);

    GridCell Size() const { return _gridSize; }
    void ChangeCellsIgnore(std::vector<GridCell> cells) { _cellsIgnore = std::move(cells); }  // locked ones
    GridItem* GetItem(GridCell cell) const;  // null also outside of the grid

    // The cells that an item would fill there, row by row; also those outside of the grid.
    std::vector<GridCell> GetTilesItem(const GridItem& item, GridCell position) const;
    // Whatever else lies there.
    bool CheckCanPlaceItem(const GridItem& item, GridCell position) const;
    // Drops it there. True when the caller may place it: other items in its way have been pushed off. False
    // when it does not fit, or when its twin has taken it in.
    bool CheckItemFits(GridItem& item, GridCell position);
    // The twin on whose middle it lies, whichever way they are turned: it grows instead of giving way.
    GridItem* CheckMergeItem(const GridItem& item, GridCell position) const;
    // Those that a drop would push off; nothing when it would merge.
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
