#pragma once
#include "core/time/time_update_service.h"
#include "economy/vip_card/player_vip_card_collection.h"
#include "player/save/player_service_base.h"

// A card was bought, or came with a gift code.
struct BuyVipCardMessage {
    VipCardType Type;
};

// A daily gift for all players, and cards that give more: rewards at once, other rewards each day, and
// benefits while they are valid.
class VipCardService : public PlayerServiceOf<VipCardCollection>, public IUpdateRealTime {
public:
    Task<> Initialize();

    const std::vector<ResourceItemCsv>& GetDailyFreeRewards() const { return _config->dailyFreeRewards; }
    const VipCardConfig& GetConfig(VipCardType type) const { return _config->Get(type); }
    // False if the game does not have one of the card's benefits.
    bool IsSold(VipCardType type) const;
    bool IsHaveVipCard(VipCardType type) const { return (*_playerData)[type].IsActive(); }
    TimeSpan GetTimeRemaining(VipCardType type) const { return (*_playerData)[type].GetRemainTime(); }

    bool CanClaimedDailyReward() const { return _playerData->DailyRewardClaim <= 0; }
    bool CanClaimedVipCardDaily(VipCardType type) const;
    // Return the granted rewards, or nothing if there is nothing to claim.
    std::vector<ResourceItem> ClaimedDailyReward();
    std::vector<ResourceItem> ClaimedVipCardDaily(VipCardType type);
    bool GetNotification() const;
    static void PushNotification();

    // Returns false if nothing was granted.
    bool BuyVipCard(VipCardType type);

    void UpdateRealTime(float dt) override;

private:
    void OnNewDay(bool pushNotification) override;
    void CheckVipCardExpire(VipCardType type);

    const VipCardConfigData* _config = nullptr;
};

namespace PlayerService {
inline ::VipCardService& VipCardService() { return Single<::VipCardService>(); }
}
