#pragma once
#include "battle/grid/data_item_grid_config_csv.h"
#include "battle/grid/grid_item.h"
#include "engine/tween.h"
#include "ui/touch.h"

// A weapon as the player sees and drags it: a tile in its shape. The same object waits below the bag, lies in
// it, or hangs on a finger.
class InventoryItem : public TouchTarget, public GridItem {
public:
    static constexpr float CELL = 120;

    Part<SpriteView> _tile;
    Part<SpriteView> _image;
    Part<SpriteView> _imageFade;  // shrinks over the item while its weapon reloads

    void Initialize(const ItemData& itemData, int level);
    void ClearItem();  // back to its pool

    // Of the middle of its box's upper left cell, by which a drop finds its place.
    Vector2 PosToCheckInGrid() const;
    bool IsDragging() const { return _isDragging; }

    // ---- as an item of the grid ----
    const Mortal* HandleOwner() const override { return Component::HandleOwner(); }
    int ID() const override { return _itemData.id; }
    int LevelMax() const override { return _itemData.levelMax; }
    int Width() const override { return _itemData.width; }
    int Height() const override { return _itemData.height; }
    const std::vector<bool>& OccupiedGridRotated() const override { return _itemData.occupiedGridRotated; }
    void MergeItem(GridItem& itemMerge) override;
    void LeaveGrid() override;
    void SetCoolDownWeapon(float value) override;
    void FreezeWeapon(bool isActive, std::function<void()> unfreezeCallback) override {}

    // ---- as something to drag ----
    bool TakesDrag() const override { return true; }
    bool DragsAtOnce() const override { return true; }
    void BeginDrag(const PointerEvent& event) override;
    void Drag(const PointerEvent& event) override;
    void EndDrag(const PointerEvent& event) override;

    void Bind() override;
    FIELDS(_tile, _image, _imageFade)

private:
    void LoadIconWeapon();
    void LoadTile();
    void SetDragging(bool isDragging);

    ItemData _itemData;
    UiRect* _dimming = nullptr;
    DrawGroup* _group = nullptr;
    bool _isDragging = false;
    Vector2 _distanceDrag;  // from the item to the finger
};
