#pragma once
#include "base/ordered_map.h"
#include "core/time/past_time.h"
#include "core/time/time_service.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

class PlayerAfkRewardCollection : public BasePlayerComponent {
public:
    DateTime TimeRefresh = TimeService::TodayMidnight();    // of the videos
    PastTime LastClaimedTime = TimeService::CurrentTime();  // start of the time that pays rewards
    int TotalClaimedAd = 0;                                 // videos today
    int BonusTimeAfk = 0;                                   // seconds added to the maximum time
    OrderedMap<int, PastTime> TimePassLevel;                // levels reached since the last claim, and when
    OrderedMap<int, int> AfkPets;                           // pets drawn since the last claim: id and number

    // Starts the time again, and forgets the levels and pets since the last claim.
    void UpdateLastClaimedTime();
    int GetAfkPetCount() const;

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(TimeRefresh, "TimeRefresh", "time_refresh");
        f(LastClaimedTime, "LastClaimedTime", "last_claimed_time");
        f(TotalClaimedAd, "TotalClaimedAd", "afk_reward_bonus_ad");
        f(BonusTimeAfk, "BonusTimeAfk", "bonus_time_claim");
        f(TimePassLevel, "TimePassLevel", "time_pass_level_campaign");
        f(AfkPets, "AfkPets", "afk_pet");
    }
};

inline constexpr SaveSlotOf<PlayerAfkRewardCollection> AfkRewardCollection{
    PlayerCollectionName::PLAYER_AFK_REWARD};
