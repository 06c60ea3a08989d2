#pragma once
#include "modes/bag/cell_grid.h"

// A locked pocket, shown where the bag has no cell yet.
class BagPocket : public Component {
public:
    Part<SpriteView> _lock;  // comes off when the pocket opens

    void Show(const Sprite* picture);  // null hides the pocket
    // The lock springs off and the cell appears. `delay` in seconds.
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
