#pragma once
#include "base/record.h"
#include "words/resource_types.h"

struct ItemRarityCsv {
    int id = -1;
    ResourceRarity rarity = ResourceRarity::none;

    FIELDS(id, rarity)
};

// The rarities of one kind of reward. A single entry with id -1 stands for all ids.
struct ItemRarity {
    ResourceType type = ResourceType::none;
    std::vector<ItemRarityCsv> itemsRarity;

    FIELDS(type, itemsRarity)
};

struct ResourceConfigData {
    static constexpr std::string_view Key = "Resource.ResourceConfigData";
    std::vector<ItemRarity> rows;
    std::map<ResourceType, ItemRarity> itemsRarity;

    void ConvertItemsRarity();
    void Loaded() { ConvertItemsRarity(); }

    template <class F>
    void Fields(F& f) {
        f(rows, "itemsRarity");
    }
};
