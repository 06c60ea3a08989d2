#pragma once
#include "modes/bag/item_grid.h"

// The bag of a dungeon or tower: it holds the one weapon of the level, which nobody moves.
class ItemGridModeSpecial : public ItemGrid {
public:
    void InitializeGridSpecialMode(GridCell size);
    // False when the weapon does not fit there: then the bag stays empty and open.
    bool SpawnItemConfig(int id, int level, GridCell position);
    void PlayGame() const { HandOverToFight(); }

private:
    void ClosePockets() const;
};
