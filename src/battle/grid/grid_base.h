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
    // Drops it there: other items in its way are pushed off. False when it does not fit.
    bool CheckItemFits(const GridItem& item, GridCell position);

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
