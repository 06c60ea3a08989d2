#pragma once
#include "lobby/community/player_community_collection.h"
#include "player/save/player_service_base.h"

// A gift for a visit to the community's page: once a day, and on three days in all.
class CommunityService : public PlayerServiceOf<CommunityCollection> {
public:
    static constexpr int GEM_RECEIVE_AMOUNT = 25;
    static constexpr int LEVEL_CAMPAIGN_PASS = 2;  // nobody is called there earlier

    Task<> Initialize();

    bool CanClaimRewards() const;  // not while the page has no address
    bool CanShowNotification() const;
    void ClaimRewards();
    static void PushNotification();

private:
    void FillNewCollection() override { SavePlayerCollection(); }
    void OnNewDay(bool pushNotification) override;

    ISubscription _passCampaign;
};

namespace PlayerService {
inline ::CommunityService& CommunityService() { return Single<::CommunityService>(); }
}
