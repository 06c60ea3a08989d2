#pragma once
#include "lobby/funding/player_funding_collection.h"
#include "player/badges/notification_type.h"
#include "player/save/player_service_base.h"
#include "words/feature_type.h"

// A fund was bought, or came with a gift code.
struct PackFundingPurchasedMessage {
    FundingType Type;
};

// Three ladders of rewards, which the player climbs with his levels of the campaign and of two dungeons. Each
// level pays once, and once more to who has bought the fund, however late.
class FundingService : public PlayerServiceOf<FundingCollection> {
public:
    static constexpr std::array FUNDS = {FundingType::campaign, FundingType::trait, FundingType::relic};

    Task<> Initialize();

    const FundingDataConfig::FundingConfig& GetConfig(FundingType type) const { return _config->Get(type); }
    int GetTotalReward(FundingType type) const;
    static bool IsUnlocked(FundingType type);
    static int GetLevelPassed(FundingType type);  // the highest

    bool IsPackPurchased(FundingType type) const { return (*_playerData)[type].IsPackPurchased; }
    bool IsRewardClaimed(FundingType type, int level, bool isPaid) const;
    bool CanClaimReward(FundingType type, int level, bool isPaid) const;
    bool CanClaim(FundingType type) const;
    bool CanClaimFunding() const;
    bool IsFundingClaimAll(FundingType type) const;
    bool IsAllFundingClaim() const;
    // The level that the ladder opens at: the first that has something to take, else the next one. 0 when all
    // is taken.
    int GetClaimableRewardId(FundingType type) const;

    void PurchasePack(FundingType type);
    // Gives what was granted: nothing when there is nothing to take.
    std::vector<ResourceItem> ClaimReward(FundingType type, int level, bool isPaid);

    static void PushNotification();

private:
    const FundingDataConfig* _config = nullptr;
    Subscriptions _subscriptions;
};

namespace PlayerService {
inline ::FundingService& FundingService() { return Single<::FundingService>(); }
}
