#pragma once
#include "modes/bag/inventory_item.h"
#include "windows/buttons/base_button_ui.h"

// Keeps one item from wave to wave, once a video has opened it for the run.
class SaveSlotCampaign : public TouchTarget {
public:
    // Beginners have enough to look at: it shows from this wave on.
    static constexpr int LEVEL = 4, WAVE = 3;

    Part<Object> content;
    Part<Object> posSave;
    Part<Object> lockSaveSlot;
    Part<BaseButtonUI> btnUnlock;

    InventoryItem* ItemSaveSlot() const { return _item; }  // null while it is empty
    void InitCampaign();
    // It swaps with the one that is kept, or merges with its twin.
    void AddItem(InventoryItem& item);
    void RemoveItem(InventoryItem& item);

    void Created() override;
    // All of its lock opens it, not only the button.
    bool TakesPress() const override { return lockSaveSlot->IsActive(); }
    void Click(const PointerEvent& event) override { btnUnlock->Click(event); }
    bool Drop(const PointerEvent& event, Object& dragged) override;
    FIELDS(content, posSave, lockSaveSlot, btnUnlock)

private:
    void CheckShowSaveSlot();
    void ShowUnlockModal() const;
    void UnlockSaveSlot();

    InventoryItem* _item = nullptr;
    Handle<InventoryItem> _prepareItemForUnlock;  // dropped on it while it was locked
};
