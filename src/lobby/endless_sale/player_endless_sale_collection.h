#pragma once
#include "base/ordered_map.h"
#include "core/time/time_service.h"
#include "lobby/endless_sale/endless_sale_config_data.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

// The player's progress in a chain since it last opened. The chain closes at the end of that day.
struct PlayerEndlessSale {
    ::EndlessType EndlessType = ::EndlessType::gear;
    DateTime TimeStartActive;
    int TimeActive = 0;
    int TimeCountDown = 0;
    int MilestoneClaimed = 0;            // last step that was taken; 0: none
    std::vector<int> MilestoneUnlocked;  // steps that were bought

    ::EndlessType Key() const { return EndlessType; }
    bool IsActive() const { return TimeStartActive.Date() == TimeService::TodayMidnight(); }

    template <class F>
    void Fields(F& f) {
        f(EndlessType, "EndlessType", "endless_type", ::EndlessType::gear);
        f(TimeStartActive, "TimeStartActive", "time_start_active");
        f(TimeActive, "TimeActive", "time_active", 0);
        f(TimeCountDown, "TimeCountDown", "time_count_down", 0);
        f(MilestoneClaimed, "MilestoneClaimed", "milestone_claimed", 0);
        f(MilestoneUnlocked, "MilestoneUnlocked", "milestones_claimed");
    }
};

class PlayerEndlessSaleCollection : public BasePlayerComponent {
public:
    OrderedMap<EndlessType, PlayerEndlessSale> EndlessSalePacks;

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(EndlessSalePacks, "EndlessSalePacks", "endless_sale_packs");
    }
};

inline constexpr SaveSlotOf<PlayerEndlessSaleCollection> EndlessSaleCollection{
    PlayerCollectionName::PLAYER_ENDLESS_SALE};
