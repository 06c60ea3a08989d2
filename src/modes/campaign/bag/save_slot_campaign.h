#pragma once
#include "modes/bag/inventory_item.h"
#include "windows/buttons/base_button_ui.h"

// Keeps one item from wave to wave. It must be unlocked in each run, with a video.
class SaveSlotCampaign : public TouchTarget {
public:
    // Hidden before this level and wave, because beginners have enough to look at.
    static constexpr int LEVEL = 4, WAVE = 3;

    Part<Object> content;
    Part<Object> posSave;
    Part<Object> lockSaveSlot;
    Part<BaseButtonUI> btnUnlock;

    InventoryItem* ItemSaveSlot() const { return _item; }  // null if the slot is empty
    void InitCampaign();
    // Merges with a twin in the slot. Any other item there goes to the waiting row.
    void AddItem(InventoryItem& item);
    void RemoveItem(InventoryItem& item);

    void Created() override;
    // A tap anywhere on the lock works like the button.
    bool TakesPress() const override { return lockSaveSlot->IsActive(); }
    void Click(const PointerEvent& event) override { btnUnlock->Click(event); }
    bool Drop(const PointerEvent& event, Object& dragged) override;
    FIELDS(content, posSave, lockSaveSlot, btnUnlock)

private:
    void CheckShowSaveSlot();
    void ShowUnlockModal() const;
    void UnlockSaveSlot();

    InventoryItem* _item = nullptr;
    Handle<InventoryItem> _prepareItemForUnlock;  // dropped on the slot while it was locked
};
