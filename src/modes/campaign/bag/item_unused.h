#pragma once
#include "modes/bag/inventory_item.h"

// The row below the bag, where items wait for a place in it.
class ItemUnused : public Component {
public:
    float timeToMove = 0.25f;

    const std::vector<InventoryItem*>& Items() const { return _items; }
    // With an index below 0 the item goes to the place where it was dropped.
    void AddItem(InventoryItem& item, int index = -1);
    void RemoveItem(InventoryItem& item);
    void RemoveAllItems();        // returns them to their pool
    void RemoveAllItemsOnPlay();  // sells them for gold

    FIELDS(timeToMove)

private:
    void ShortItemUnused();
    Vector2 BoxOf(const InventoryItem& item) const;

    std::vector<InventoryItem*> _items;            // from left to right
    std::map<const InventoryItem*, float> _tilts;  // rotation of each item, in degrees
};
