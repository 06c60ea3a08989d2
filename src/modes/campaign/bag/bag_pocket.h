#pragma once
#include "modes/bag/cell_grid.h"

// Where the bag has no cell yet, its lining shows a locked pocket.
class BagPocket : public Component {
public:
    Part<SpriteView> _lock;  // which comes off

    void Show(const Sprite* picture);  // null for none
    // Its lock springs off, and the cell pops up in its place.
    void Open(CellGrid& cell, float delay);
    bool IsOpening() const { return _opening.IsRunning(); }

    void Bind() override { _image = GetObject().Find<SpriteView>(); }
    FIELDS(_lock)

private:
    void OpenAt(float time);
    void MoveLock(float time);

    SpriteView* _image = nullptr;
    CellGrid* _cell = nullptr;
    Tween _opening;
};
