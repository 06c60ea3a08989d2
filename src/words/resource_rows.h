#pragma once
#include "words/resource_item.h"

using ResourceRows = std::vector<ResourceItemCsv>;

// Converts the rewards in a table, in either of the two forms.
template <class Row>
std::vector<ResourceItem> ToResourceItems(const std::vector<Row>& rows) {
    std::vector<ResourceItem> items;
    for (const Row& row : rows) {
        if constexpr (std::is_same_v<Row, RewardDataConfig>) {
            items.push_back(row.ToResource());
        } else {
            items.push_back(row.ToResourceItem());
        }
    }
    return items;
}
