#pragma once
#include "base/ordered_map.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"
#include "words/feature_type.h"

class PlayerMainMenuShowCollection : public BasePlayerComponent {
public:
    DateTime TimeRefresh;
    OrderedMap<FeatureType, bool>
        FeatureShows;  // true: its window is due; false: it was shown already; absent: it was never due

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(TimeRefresh, "TimeRefresh", "time_refresh");
        f(FeatureShows, "FeatureShows", "feature_unlock");
    }
};

inline constexpr SaveSlotOf<PlayerMainMenuShowCollection> MainMenuShowCollection{
    PlayerCollectionName::PLAYER_MAIN_MENU_SHOW};
