#pragma once
#include "base/game.h"
#include "base/random.h"

class CollectionExtension {
public:
    // Any element, each equally likely; an empty value from an empty list.
    template <class T>
    static T GetRandomItem(const std::vector<T>& list) {
        if (list.empty()) return T();
        return list[static_cast<size_t>(Single<Random>().Range(0, static_cast<int>(list.size())))];
    }
};
