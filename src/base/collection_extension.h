#pragma once
#include "base/game.h"
#include "base/random.h"

class CollectionExtension {
public:
    // A random element, each equally likely; T() for an empty list.
    template <class T>
    static T GetRandomItem(const std::vector<T>& list) {
        if (list.empty()) return T();
        return list[static_cast<size_t>(Single<Random>().Range(0, static_cast<int>(list.size())))];
    }

    // Sorts by key(element), smallest first. Elements with equal keys keep their order. Calls `key` only
    // once for each element, because it often looks something up.
    template <class T, class Key>
    static void SortBy(std::vector<T>& list, Key key) {
        std::vector<std::pair<std::invoke_result_t<Key&, const T&>, size_t>> places;
        for (size_t index = 0; index < list.size(); ++index) places.emplace_back(key(list[index]), index);
        if (std::ranges::is_sorted(places)) return;
        std::ranges::sort(places);
        std::vector<T> sorted;
        for (const auto& place : places) sorted.push_back(std::move(list[place.second]));
        list = std::move(sorted);
    }
};
