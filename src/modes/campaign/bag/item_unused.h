#pragma once
#include "modes/bag/inventory_item.h"

// The row below the bag, where items wait for a place in it.
class ItemUnused : public Component {
public:
    float timeToMove = 0.25f;

    const std::vector<InventoryItem*>& Items() const { return _items; }
    // An index below 0 stands for the place where it was let go.
    void AddItem(InventoryItem& item, int index = -1);
    void RemoveItem(InventoryItem& item);
    void RemoveAllItems();        // back to their pool
    void RemoveAllItemsOnPlay();  // the same, for gold

    FIELDS(timeToMove)

private:
    void ShortItemUnused();
    Vector2 BoxOf(const InventoryItem& item) const;

    std::vector<InventoryItem*> _items;            // from the left
    std::map<const InventoryItem*, float> _tilts;  // in degrees, as each was put down
};
