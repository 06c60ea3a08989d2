#pragma once
#include "battle/grid/data_item_grid_config_csv.h"
#include "battle/grid/grid_item.h"
#include "battle/weapons/weapon_records.h"
#include "engine/tween.h"
#include "modes/bag/item_look.h"
#include "ui/touch.h"

class ItemGrid;

// A weapon as a tile that the player can drag. It is always in exactly one place: in the bag, in the row
// below it, in the save slot, or under the player's finger.
class InventoryItem : public TouchTarget, public GridItem {
public:
    static constexpr float CELL = 120;

    Part<ItemLook> _look;
    Part<DrawGroup> imageBubleExtraItem;  // shown while the item still costs a video
    Part<Object> _turnMark;               // below the item in the waiting row; a tap on it rotates the item

    // Prepares an item from the pool. `grid` is the bag to which it belongs.
    void Initialize(const ItemGrid& grid, const ItemData& itemData, const ShortDataWeapon& weapon);
    void ClearItem();  // returns the item to its pool
    // Shows the item flying from a chest to its place, where it must lie already. `delay` in seconds.
    void ArriveFrom(Vector2 chest, float delay);

    bool IsDragging() const { return _isDragging; }
    bool IsMaxLevel() const { return level >= LevelMax(); }
    int ItemSize() const { return static_cast<int>(std::ranges::count(_itemData.occupiedGrid, true)); }
    bool IsExtraItem = false;  // costs a video
    bool IsSaveSlot = false;   // kept in the save slot
    bool IsWaiting = false;    // in the row below the bag
    bool HasPlace() const { return isInGrid || IsSaveSlot || IsWaiting; }

    // Returns the centre of the item's upper left cell. A dropped item goes to the cell of the bag below this
    // point.
    Vector2 PosToCheckInGrid() const;
    void StandUpright();
    void Rotate();  // a quarter clockwise
    // Rotates the item for the player: in the waiting row, or under the finger that drags it.
    void Turn();
    ::Orientation Orientation() const { return _itemData.Orientation; }
    void SetLevelItem(int newLevel);
    // Call it after the video for an extra item. `isUnlock`: the player has watched it to the end.
    void UnlockExtraItem(bool isUnlock);
    // `onDone` is not called if the item no longer exists after the video.
    void AskForVideo(std::function<void(bool isWatched)> onDone);
    ItemLook& Look() const { return *_look; }

    // ---- for the grid ----
    const Mortal* HandleOwner() const override { return Component::HandleOwner(); }
    int ID() const override { return _itemData.id; }
    int LevelMax() const override { return _itemData.levelMax; }
    int Width() const override { return _itemData.width; }
    int Height() const override { return _itemData.height; }
    const std::vector<bool>& OccupiedGridRotated() const override { return _itemData.occupiedGridRotated; }
    void MergeItem(GridItem& itemMerge) override;
    void LeaveGrid() override;

    // ---- during a fight ----
    void SetCoolDownWeapon(float value) override;
    void FreezeWeapon(bool isActive, std::function<void()> unfreezeCallback) override;
    void ResetWeapon();  // after a fight

    // ---- touch ----
    bool Covers(Vector2 point) const override;
    bool TakesDrag() const override { return true; }
    bool DragsAtOnce() const override { return true; }
    void PointerDown(const PointerEvent& event) override;
    void BeginDrag(const PointerEvent& event) override;
    void Drag(const PointerEvent& event) override;
    void EndDrag(const PointerEvent& event) override;
    void Click(const PointerEvent& event) override;
    bool Drop(const PointerEvent& event, Object& dragged) override;

    void Bind() override;
    void Update(float seconds) override;
    FIELDS(_look, imageBubleExtraItem, _turnMark)

private:
    void ShowShape();
    bool CanTurn() const;
    void ShowMarks();
    bool IsOnTurnMark(Vector2 point) const;
    bool IsBeside(Vector2 point) const;
    void Grow(InventoryItem& itemMerge);
    void SayLuckyAfter(float seconds);
    void UnlockExtraItemBuyMerge(bool isUnlock, InventoryItem& itemMerge);
    void DisableExtraItem();
    void TapToUnfreezeWeapon();
    void ShowInfoItem() const;
    bool HasStayed(const PointerEvent& event) const;
    InventoryItem* TwinBelow() const;
    void SetDragging(bool isDragging);

    const ItemGrid* _grid = nullptr;
    ItemData _itemData;
    DrawGroup* _group = nullptr;
    bool _isDragging = false;
    bool _isTurnPressed = false;
    float _timeDrag = 0;
    Delays::Ticket _luckyText;
    Vector2 _distanceDrag;  // from the item to the finger
    Vector2 _placeAtGrab;   // where this item lay when the player last lifted one

    bool _isFrezze = false;
    int _numberClickFreeze = 0;
    std::function<void()> _unfreezeWeapon;
    Delays::Ticket _freezeTapWindow;
};
