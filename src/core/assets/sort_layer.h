#pragma once
#include "engine/delay.h"
#include "engine/draw.h"

// Draws what stands lower on the battlefield over what stands higher: the whole group that it belongs to.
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
    // Whoever takes it from a pool puts it in its place only afterwards.
    void Enabled() override {
        constexpr float seconds = 0.5f;
        if (_sortingGroup) Single<Delays>().After(*this, seconds, [this] { Sort(); });
    }

private:
    DrawGroup* _sortingGroup = nullptr;
};
