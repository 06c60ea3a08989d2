#pragma once
#include "core/time/time_service.h"
#include "economy/vip_card/vip_card_config_data.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

struct PlayerVipCard {
    static constexpr int64_t INFINITY_DURATION = -1;

    DateTime ActiveTime;       // midnight before the purchase
    int64_t Duration = 0;      // seconds from then; 0 after the benefits have ended
    DateTime LastEnd;          // of the last card, once it has run out
    int DailyRewardClaim = 0;  // claims of today

    DateTime End() const;
    TimeSpan GetRemainTime() const;
    bool IsActive() const { return Duration == INFINITY_DURATION || GetRemainTime().TotalSeconds() >= 1; }
    // Adds time to the card. The time that is left is kept.
    void AddActive(int64_t seconds);
    void RunOut();
    void GoOn();  // for a card that only a fast clock has ended
};

class PlayerVipCardCollection : public BasePlayerComponent {
public:
    DateTime TimeRefresh = TimeService::TodayMidnight();  // of the daily rewards
    int DailyRewardClaim = 0;

    PlayerVipCard& operator[](VipCardType type) { return _cards[static_cast<size_t>(type)]; }
    void ResetDay();

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        auto same = [&f](auto& member, std::string_view name) { f(member, name, name); };
        auto& [monthly, lifetime, mine] = _cards;
        same(TimeRefresh, "time_refresh");
        same(DailyRewardClaim, "daily_reward");
        same(monthly.ActiveTime, "monthly_vip_card_active_time");
        same(monthly.Duration, "monthly_vip_card_duration");
        same(monthly.LastEnd, "monthly_vip_card_last_end");
        same(monthly.DailyRewardClaim, "monthly_vip_card_daily_reward");
        same(lifetime.Duration, "life_time_vip_card_duration");
        same(lifetime.DailyRewardClaim, "life_time_vip_card_daily_reward");
        same(mine.ActiveTime, "mine_vip_card_active_time");
        same(mine.Duration, "mine_vip_card_duration");
        same(mine.LastEnd, "mine_vip_card_last_end");
        same(mine.DailyRewardClaim, "mine_vip_card_daily_reward");
    }

private:
    std::array<PlayerVipCard, 3> _cards;
};

inline constexpr SaveSlotOf<PlayerVipCardCollection> VipCardCollection{PlayerCollectionName::PLAYER_VIP_CARD};
