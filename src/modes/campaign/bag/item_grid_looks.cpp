#include "base/messenger.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "modes/campaign/bag/item_grid_campaign.h"

// What the bag shows during a drag: cells, twins and numbers.

// ---- cells ----

void ItemGridCampaign::PointerMove(const PointerEvent&) {
    if (!_weaponDrag || !_weaponDrag->IsDragging() || !Single<GameplayModeController>().CanMerge()) return;
    CheckHightLight(*_weaponDrag, GetTiledGridPosition(_weaponDrag->PosToCheckInGrid()));
}

void ItemGridCampaign::PointerExit(const PointerEvent&) {
    constexpr int farAway = -100;
    if (!_weaponDrag || !_weaponDrag->IsDragging()) return;
    ResetHightLight();
    _weaponDrag->Look().ShowRefused(*_weaponDrag, false);
    CheckDragChangeValueStats(*_weaponDrag, {farAway, farAway});
}

void ItemGridCampaign::CheckHightLight(InventoryItem& item, GridCell position) const {
    ResetHightLight();
    GridCell size = _gridBase->Size();
    bool canPlace = _gridBase->CheckMergeItem(item, position) || _gridBase->CheckCanPlaceItem(item, position);
    for (GridCell cell : _gridBase->GetTilesItem(item, position)) {
        bool isInside = cell.x >= 0 && cell.y >= 0 && cell.x < size.x && cell.y < size.y;
        if (isInside) ViewOf(cell).ChangeType(canPlace ? CellType::HightLight : CellType::CannotPlace);
    }
    item.Look().ShowRefused(item, !canPlace);
    if (!canPlace) return WorldMessenger::Pub(StatPreviewMessage());
    CheckDragChangeValueStats(item, position);
}

void ItemGridCampaign::ResetHightLight() const {
    for (CellGrid* view : _cells) view->ChangeType(CellType::Normal);
    for (InventoryItem* item : weaponsInBag) item->Look().ShowRefused(*item, false);
}

// ---- numbers ----

// Publishes how a drop at `position` would change the values of the bag, and marks what it would push off.
void ItemGridCampaign::CheckDragChangeValueStats(InventoryItem& item, GridCell position) const {
    std::vector<InventoryItem*> dragged{&item}, pushedOff;
    std::optional<std::vector<GridItem*>> others = _gridBase->GetItemsOverlap(item, position);
    for (GridItem* other : others.value_or(std::vector<GridItem*>())) {
        pushedOff.push_back(static_cast<InventoryItem*>(other));
        pushedOff.back()->Look().ShowRefused(*pushedOff.back(), true);
    }
    constexpr int merged = 1;
    StatPreviewMessage message{ValuesOf(dragged, others ? 0 : merged)};
    for (const auto& [type, lost] : ValuesOf(others ? pushedOff : dragged)) message.dtStats[type] -= lost;
    WorldMessenger::Pub(message);
}

// ---- twins ----

std::vector<InventoryItem*> ItemGridCampaign::AllItems() const {
    std::vector<InventoryItem*> items = GetWeaponUnused();
    items.insert(items.end(), weaponsInBag.begin(), weaponsInBag.end());
    return items;
}

void ItemGridCampaign::ShowMergeableItems(bool isShown) const {
    std::vector<InventoryItem*> items = AllItems();
    if (ItemSaveSlot()) items.push_back(ItemSaveSlot());
    for (InventoryItem* item : items) {
        bool hasTwin = std::ranges::any_of(
            items, [&](const InventoryItem* other) { return other != item && item->CanMerge(*other); });
        item->Look().mergeableEffect->SetActive(isShown && hasTwin);
    }
}

void ItemGridCampaign::ShowAnimCanMerge(const InventoryItem& item) const {
    for (InventoryItem* other : AllItems()) {
        if (other != &item && other->CanMerge(item)) other->Look().ShowAnimCanMerge();
    }
}

void ItemGridCampaign::HideAnimCanMerge() const {
    for (InventoryItem* item : AllItems()) item->Look().Rest();
}
