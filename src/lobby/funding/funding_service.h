#pragma once
#include "lobby/funding/player_funding_collection.h"
#include "player/badges/notification_type.h"
#include "player/save/player_service_base.h"
#include "words/feature_type.h"

// A fund was bought, or came with a gift code.
struct PackFundingPurchasedMessage {
    FundingType Type;
};

// Three funds: ladders of rewards for the levels of the campaign and of two dungeons. Each level has a free
// reward, and another one for players who own the fund. Players who buy it late still get the rewards of all
// levels that they have passed.
class FundingService : public PlayerServiceOf<FundingCollection> {
public:
    static constexpr std::array FUNDS = {FundingType::campaign, FundingType::trait, FundingType::relic};

    Task<> Initialize();

    const FundingDataConfig::FundingConfig& GetConfig(FundingType type) const { return _config->Get(type); }
    int GetTotalReward(FundingType type) const;
    static bool IsUnlocked(FundingType type);
    static int GetLevelPassed(FundingType type);  // the highest passed level

    bool IsPackPurchased(FundingType type) const { return (*_playerData)[type].IsPackPurchased; }
    bool IsRewardClaimed(FundingType type, int level, bool isPaid) const;
    bool CanClaimReward(FundingType type, int level, bool isPaid) const;
    bool CanClaim(FundingType type) const;
    bool CanClaimFunding() const;
    bool IsFundingClaimAll(FundingType type) const;
    bool IsAllFundingClaim() const;
    // Returns the level to which the window scrolls: the first with a reward to claim, otherwise the next
    // level. Returns 0 if everything is claimed.
    int GetClaimableRewardId(FundingType type) const;

    void PurchasePack(FundingType type);
    // Returns the granted rewards; an empty list if there is nothing to claim.
    std::vector<ResourceItem> ClaimReward(FundingType type, int level, bool isPaid);

    static void PushNotification();

private:
    const FundingDataConfig* _config = nullptr;
    Subscriptions _subscriptions;
};

namespace PlayerService {
inline ::FundingService& FundingService() { return Single<::FundingService>(); }
}
