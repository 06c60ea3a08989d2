#include "battle/grid/grid_base.h"

GridBase::GridBase(GridCell gridSize, std::vector<GridCell> cellsIgnore)
    : _gridSize(gridSize),
      _gridData(static_cast<size_t>(gridSize.x * gridSize.y)),
      _cellsIgnore(std::move(cellsIgnore)) {}

bool GridBase::IsInside(GridCell cell) const {
    return cell.x >= 0 && cell.y >= 0 && cell.x < _gridSize.x && cell.y < _gridSize.y;
}

GridItem* GridBase::GetItem(GridCell cell) const {
    return IsInside(cell) ? const_cast<GridBase*>(this)->At(cell) : nullptr;
}

std::vector<GridCell> GridBase::GetTilesItem(const GridItem& item, GridCell position) const {
    return CellsOfBox(item, position, true);
}

std::vector<GridCell> GridBase::CellsOfBox(const GridItem& item, GridCell position, bool isFilled) const {
    std::vector<GridCell> cells;
    GridCell corner = position + Middle();
    for (int index = 0; index < item.Width() * item.Height(); ++index) {
        GridCell step{index % item.Width(), index / item.Width()};
        if (item.OccupiedGridRotated()[index] == isFilled) cells.push_back(corner + step);
    }
    return cells;
}

// The whole box must be inside, with the cells that the item leaves free.
bool GridBase::CheckCanPlaceItem(const GridItem& item, GridCell position) const {
    GridCell corner = position + Middle();
    if (!IsInside(corner) || !IsInside(corner + GridCell{item.Width() - 1, item.Height() - 1})) return false;
    return std::ranges::none_of(GetTilesItem(item, position), [&](GridCell cell) {
        return std::ranges::find(_cellsIgnore, cell) != _cellsIgnore.end();
    });
}

bool GridBase::CheckItemFits(GridItem& item, GridCell position) {
    if (GridItem* twin = CheckMergeItem(item, position)) {
        twin->MergeItem(item);
        return false;
    }
    if (!CheckCanPlaceItem(item, position)) return false;
    std::vector<GridItem*> others = *GetItemsOverlap(item, position);
    for (GridItem* other : others) {
        RemoveTilesItem(*other);
        other->LeaveGrid();
    }
    return true;
}

GridItem* GridBase::CheckMergeItem(const GridItem& item, GridCell position) const {
    auto middle = [](const GridItem& one, GridCell corner) {  // in half cells
        return corner + corner + GridCell{one.Width(), one.Height()};
    };
    for (GridCell cell : GetTilesItem(item, position)) {
        GridItem* twin = GetItem(cell);
        if (!twin || !twin->CanMerge(item)) continue;
        GridCell apart = middle(item, position) - middle(*twin, twin->Position);
        if (std::abs(apart.x) <= 1 && std::abs(apart.y) <= 1) return twin;
    }
    return nullptr;
}

std::optional<std::vector<GridItem*>> GridBase::GetItemsOverlap(const GridItem& item,
                                                                GridCell position) const {
    if (CheckMergeItem(item, position)) return std::nullopt;
    std::vector<GridItem*> others;
    for (GridCell cell : GetTilesItem(item, position)) {
        GridItem* other = GetItem(cell);
        if (other && std::ranges::find(others, other) == others.end()) others.push_back(other);
    }
    return others;
}

void GridBase::PlaceItem(GridItem& item, GridCell position) {
    item.Position = position;
    item.isInGrid = true;
    item.currentPos = GetTilesItem(item, position);
    item.ignorePos = CellsOfBox(item, position, false);
    for (GridCell cell : item.currentPos) At(cell) = &item;
}

void GridBase::RemoveTilesItem(GridItem& item) {
    for (GridCell cell : item.currentPos) {
        if (GetItem(cell) == &item) At(cell) = nullptr;
    }
    item.isInGrid = false;
    item.currentPos.clear();
    item.ignorePos.clear();
}
