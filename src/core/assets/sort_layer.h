#pragma once
#include "engine/delay.h"
#include "engine/draw.h"

// Draws objects that are lower on the battlefield over higher ones. It sets the order of the whole group to
// which its object belongs.
class SortLayer : public Component {
public:
    void Sort() {
        constexpr float ordersPerUnit = 1000;
        _sortingGroup->hasOrder = true;
        _sortingGroup->order = static_cast<int>(std::abs(GetObject().WorldPosition().y * ordersPerUnit));
    }

    void Created() override {
        _sortingGroup = GetObject().FindInParents<DrawGroup>();
        if (_sortingGroup) Sort();
    }
    // Sorts half a second later, because a pooled object can still be moved after it was spawned.
    void Enabled() override {
        constexpr float seconds = 0.5f;
        if (_sortingGroup) Single<Delays>().After(*this, seconds, [this] { Sort(); });
    }

private:
    DrawGroup* _sortingGroup = nullptr;
};
