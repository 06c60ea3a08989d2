#pragma once
#include "core/time/past_time.h"
#include "core/time/time_service.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

class PlayerAfkRewardCollection : public BasePlayerComponent {
public:
    DateTime TimeRefresh = TimeService::TodayMidnight();    // of the videos
    PastTime LastClaimedTime = TimeService::CurrentTime();  // since then the hero earns
    int TotalClaimedAd = 0;                                 // today
    int BonusTimeAfk = 0;                                   // seconds more than others gather
    OrderedMap<int, PastTime> TimePassLevel;                // when he has reached which level since then
    OrderedMap<int, int> AfkPets;                           // that were drawn since then, by id

    // He begins anew.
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
