#include "modes/campaign/bag/item_unused.h"

#include "base/messenger.h"

void ItemUnused::Created() {
    WorldMessenger::Listen<GrabItemMessage>(
        *this, [this](const GrabItemMessage& message) { RemoveItem(*message.item); });
    WorldMessenger::Listen<UnusedItemMessage>(
        *this, [this](const UnusedItemMessage& message) { AddItem(*message.item); });
}

void ItemUnused::AddItem(InventoryItem& item, int index) {
    if (std::ranges::find(_items, &item) != _items.end()) return;
    item.GetObject().SetParent(GetObject());
    auto place = _items.end();
    if (index < 0) {
        place = std::ranges::find_if(_items, [&](const InventoryItem* other) {
            return other->GetObject().Position().x > item.GetObject().Position().x;
        });
    } else if (index < static_cast<int>(_items.size())) {
        place = _items.begin() + index;
    }
    _items.insert(place, &item);
    ShortItemUnused();
}

void ItemUnused::RemoveItem(InventoryItem& item) {
    if (std::erase(_items, &item)) ShortItemUnused();
}

void ItemUnused::RemoveAllItems() {
    for (InventoryItem* item : std::exchange(_items, {})) item->ClearItem();
}

// Few items stand close together, from four on they fill the row.
void ItemUnused::ShortItemUnused() {
    constexpr float shareOfFew = 3.5f;
    constexpr size_t few = 3;
    float width = GetObject().Find<UiRect>()->Width();
    size_t count = _items.size();
    float gap = count <= few ? width / shareOfFew : width / static_cast<float>(count - 1);
    float left = -gap * static_cast<float>(count - 1) / 2;
    for (size_t index = 0; index < count; ++index) {
        TweenMove(_items[index]->GetObject(), {left + gap * static_cast<float>(index), 0}, timeToMove)
            .SetEase(Ease::linear);
    }
}
