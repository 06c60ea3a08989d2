#pragma once
#include "base/value.h"
#include "player/save/base_player_component.h"

// The collection of a feature that does not exist yet. Keeps the data unchanged.
class RawPlayerCollection : public BasePlayerComponent {
public:
    ValueMap Data;

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(Data, "Data", "data");
    }
};
