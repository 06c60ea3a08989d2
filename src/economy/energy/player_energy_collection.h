#pragma once
#include "core/time/past_time.h"
#include "core/time/time_service.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

// The time of the last refill, and the claims of today. The energy itself is a currency.
class PlayerEnergyCollection : public BasePlayerComponent {
public:
    DateTime TimeRefresh;                                    // of the counts
    PastTime EnergyUpdateTime = TimeService::CurrentTime();  // start of the current refill interval
    int EnergyAdsCount = 0;
    int EnergyDailyCount = 0;
    int EnergyGemCount = 0;

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(TimeRefresh, "TimeRefresh", "time_refresh");
        f(EnergyUpdateTime, "EnergyUpdateTime", "energy_update_time");
        f(EnergyAdsCount, "EnergyAdsCount", "energy_ads");
        f(EnergyDailyCount, "EnergyDailyCount", "energy_daily");
        f(EnergyGemCount, "EnergyGemCount", "energy_gem");
    }
};

inline constexpr SaveSlotOf<PlayerEnergyCollection> EnergyCollection{PlayerCollectionName::PLAYER_ENERGY};
