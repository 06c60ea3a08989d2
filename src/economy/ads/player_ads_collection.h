#pragma once
#include "core/time/time_service.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

// The videos that the player has watched, the time without ads, and the day's offer of a hero for videos.
class PlayerAdsCollection : public BasePlayerComponent {
public:
    static constexpr int64_t INFINITY_DURATION = -1;

    DateTime TimeRefresh = TimeService::TodayMidnight();  // of the offer
    DateTime RemoveAdActiveTime;
    int64_t RemoveAdDuration = 0;  // seconds from then on; INFINITY_DURATION means forever
    int AdCount = 0;
    int FirstAdBonusCount = 0;  // videos that count for the hero
    DateTime CurrentHeroAdTime = TimeService::CurrentTime();
    bool HasShowHeroAdToday = false;
    bool IsHeroAdsTimeout = false;

    // Adds days to the time that is left. INFINITY_DURATION means forever.
    void AddRemoveAdActive(int dayAdd);
    // In seconds. INFINITY_DURATION means forever.
    int64_t GetRemainTime() const;

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(TimeRefresh, "TimeRefresh", "ad_time_refresh");
        f(RemoveAdActiveTime, "RemoveAdActiveTime", "remove_ad_active_time");
        f(RemoveAdDuration, "RemoveAdDuration", "remove_ad_duration");
        f(AdCount, "AdCount", "ad_count");
        f(FirstAdBonusCount, "FirstAdBonusCount", "first_ad_bonus_count");
        f(CurrentHeroAdTime, "CurrentHeroAdTime", "show_hero_ad_time");
        f(HasShowHeroAdToday, "HasShowHeroAdToday", "has_show_hero_ad_today");
        f(IsHeroAdsTimeout, "IsHeroAdsTimeout", "is_hero_ads_time_out");
    }
};

inline constexpr SaveSlotOf<PlayerAdsCollection> AdsCollection{PlayerCollectionName::PLAYER_ADS};
