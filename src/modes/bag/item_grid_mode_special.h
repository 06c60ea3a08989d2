#pragma once
#include "modes/bag/item_grid.h"

// The bag of a dungeon or tower battle. It holds the one weapon of the level, which the player cannot move.
class ItemGridModeSpecial : public ItemGrid {
public:
    void InitializeGridSpecialMode(GridCell size);
    // Returns false if the weapon does not fit at `position`; the bag then stays empty.
    bool SpawnItemConfig(int id, int level, GridCell position);
    void PlayGame() const { HandOverToFight(); }

private:
    void ClosePockets() const;
};
