#pragma once
#include "lobby/popups/rate_us_config_data.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

class PlayerRateUsCollection : public BasePlayerComponent {
public:
    std::vector<RateUsConditionType> TriggeredConditions;  // conditions after which the question was seen
    bool IsRated = false;                                  // the player has rated, or opened the feedback

    bool IsTriggered(RateUsConditionType type) const { return std::ranges::count(TriggeredConditions, type); }

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(TriggeredConditions, "TriggeredConditions", "TRIGGERED_CONDITION");
        f(IsRated, "IsRated", "is_rated");
    }
};

inline constexpr SaveSlotOf<PlayerRateUsCollection> RateUsCollection{PlayerCollectionName::PLAYER_RATE_US};
