#pragma once
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

struct TrackingTag {
    static constexpr std::string_view ONLINE_TIME_TAG = "online_time";
    static constexpr std::string_view IAP_COUNT_TAG = "iap_count";
    static constexpr std::string_view IAA_COUNT_TAG = "iaa_count";
};

// What reports say about the player, apart from the progress in the game.
class PlayerTrackingCollection : public BasePlayerComponent {
public:
    double OnlineTime = 0;  // seconds
    int IAPCount = 0;       // purchases
    int IaaCount = 0;       // videos watched to the end
    // Sales that were granted, but that the store may report again.
    std::vector<std::string> GrantedSales;

    void UpdateOnlineTime(double delta) { OnlineTime += delta; }

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(OnlineTime, "OnlineTime", TrackingTag::ONLINE_TIME_TAG);
        f(IAPCount, "IAPCount", TrackingTag::IAP_COUNT_TAG);
        f(IaaCount, "IaaCount", TrackingTag::IAA_COUNT_TAG);
        f(GrantedSales, "GrantedSales", "granted_sales");
    }
};

inline constexpr SaveSlotOf<PlayerTrackingCollection> TrackingCollection{
    PlayerCollectionName::PLAYER_TRACKING};
