#include "modes/bag/item_grid_mode_special.h"

void ItemGridModeSpecial::InitializeGridSpecialMode(GridCell size) {
    BlockPickItemInGrid = true;
    Build(size, {});
    CheckPlaceChangeValueStats();
}

bool ItemGridModeSpecial::SpawnItemConfig(int id, int level, GridCell position) {
    InventoryItem& item = SpawnItem({.id = id, .level = level}, *_rootSpawnItem);
    if (!PlaceWhereItFits(item, position)) {
        item.ClearItem();
        return false;
    }
    ClosePockets();
    return true;
}

// Shows the free cells as closed pockets, because no other item will come.
void ItemGridModeSpecial::ClosePockets() const {
    const Sprite* pocket = BagPicture("_pocket");
    for (int index = 0; CellGrid * view : _cells) {
        GridCell cell{index % _gridBase->Size().x, index / _gridBase->Size().x};
        if (!_gridBase->GetItem(cell)) view->SetPicture(pocket);
        view->ChangeType(CellType::Normal);
        ++index;
    }
}
