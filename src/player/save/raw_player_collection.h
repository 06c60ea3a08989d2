#pragma once
#include "base/value.h"
#include "player/save/base_player_component.h"

// The collection of a feature that is not built yet: keeps what it was given, unread.
class RawPlayerCollection : public BasePlayerComponent {
public:
    ValueMap Data;

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(Data, "Data", "data");
    }
};
