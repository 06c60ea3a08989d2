#pragma once
#include "lobby/endless_sale/endless_unlock_condition.h"
#include "lobby/endless_sale/player_endless_sale_collection.h"
#include "player/save/player_service_base.h"

// A chain of offers has opened. Each chain opens once a day at most.
struct EndlessStartMessage {
    EndlessType packType;
};
// The player has got the rewards of a step, free or paid.
struct EndlessClaimReward {
    EndlessType packType;
    int mileStoneClaim;
};

// Chains of offers. A chain opens for the rest of the day after the player has opened many chests, or has
// summoned or upgraded many pets.
class EndlessSaleService : public PlayerServiceOf<EndlessSaleCollection> {
public:
    Task<> Initialize();

    const EndlessSaleConfig& GetConfig(EndlessType type) const {
        return _config->endlessSaleConfig.Get(type);
    }
    bool IsActiveEndlessPack(EndlessType type) const;
    bool CanActiveEndlessPack(EndlessType type) const { return !IsActiveEndlessPack(type); }
    bool HaveEndlessPack() const { return !GetEndlessTypesActive().empty(); }
    std::vector<EndlessType> GetEndlessTypesActive() const;  // in the order of their first opening
    void UnlockEndlessPack(EndlessType type);

    int GetMilestoneClaim(EndlessType type) const;  // the next step, from 1
    bool CanClaimReward(EndlessType type) const;    // true if the next step is free
    bool GetNotification() const;
    // Returns the granted rewards; an empty list unless this is the next step and it is free.
    std::vector<ResourceItem> ClaimRewardEndless(EndlessType type, int milestone);

    // Returns the step that sells this product and sets `type` to its chain; null if there is none.
    const EndlessSale* FindPaidStep(const std::string& productId, EndlessType& type) const;
    bool CanBuy(const std::string& productId) const;
    // Grants a bought step, even if the chain has ended in the meantime. Returns false if no step sells the
    // product.
    bool BuyEndlessPack(const std::string& productId);

private:
    const PlayerEndlessSale* FindActive(EndlessType type) const;
    bool IsNext(EndlessType type, int milestone) const;
    std::vector<ResourceItem> Take(EndlessType type, const EndlessSale& step);

    const EndlessSaleConfigData* _config = nullptr;
    std::vector<std::unique_ptr<ConditionList<BaseEndlessUnlockCondition>>> _unlockers;
};

namespace PlayerService {
inline ::EndlessSaleService& EndlessSaleService() { return Single<::EndlessSaleService>(); }
}
