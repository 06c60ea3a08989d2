#pragma once
#include "lobby/endless_sale/endless_unlock_condition.h"
#include "lobby/endless_sale/player_endless_sale_collection.h"
#include "player/save/player_service_base.h"

// A chain of sales has begun: once a day at most.
struct EndlessStartMessage {
    EndlessType packType;
};
// A step was taken.
struct EndlessClaimReward {
    EndlessType packType;
    int mileStoneClaim;
};

// Chains of offers that open for the rest of the day, for who opens many chests or cares for his pets.
class EndlessSaleService : public PlayerServiceOf<EndlessSaleCollection> {
public:
    Task<> Initialize();

    const EndlessSaleConfig& GetConfig(EndlessType type) const {
        return _config->endlessSaleConfig.Get(type);
    }
    bool IsActiveEndlessPack(EndlessType type) const;
    bool CanActiveEndlessPack(EndlessType type) const { return !IsActiveEndlessPack(type); }
    bool HaveEndlessPack() const { return !GetEndlessTypesActive().empty(); }
    std::vector<EndlessType> GetEndlessTypesActive() const;  // the first that was started first
    void UnlockEndlessPack(EndlessType type);

    int GetMilestoneClaim(EndlessType type) const;  // the step that comes next
    bool CanClaimReward(EndlessType type) const;    // that step is free
    bool GetNotification() const;
    // Gives what was granted: nothing unless this is the next step, and free.
    std::vector<ResourceItem> ClaimRewardEndless(EndlessType type, int milestone);

    // Null when no chain sells it.
    const EndlessSale* FindPaidStep(const std::string& productId, EndlessType& type) const;
    bool CanBuy(const std::string& productId) const;
    // Grants what was paid for, also when the chain has ended by now. False when there is no such step.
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
