#pragma once
#include "lobby/community/player_community_collection.h"
#include "player/save/player_service_base.h"

// Grants gems for a visit to the community page: once a day, three times in all.
class CommunityService : public PlayerServiceOf<CommunityCollection> {
public:
    static constexpr int GEM_RECEIVE_AMOUNT = 25;
    static constexpr int LEVEL_CAMPAIGN_PASS = 2;  // campaign level from which the button shows a red dot

    Task<> Initialize();

    bool CanClaimRewards() const;  // also false if no address is configured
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
