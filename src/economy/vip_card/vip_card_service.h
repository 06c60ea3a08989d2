#pragma once
#include "core/time/time_update_service.h"
#include "economy/vip_card/player_vip_card_collection.h"
#include "player/save/player_service_base.h"

// A card was bought, or came with a gift code.
struct BuyVipCardMessage {
    VipCardType Type;
};

// A gift for everybody, every day, and cards that bring more: rewards at once, others each day, and benefits
// for as long as they are valid.
class VipCardService : public PlayerServiceOf<VipCardCollection>, public IUpdateRealTime {
public:
    Task<> Initialize();

    const std::vector<ResourceItemCsv>& GetDailyFreeRewards() const { return _config->dailyFreeRewards; }
    const VipCardConfig& GetConfig(VipCardType type) const { return _config->Get(type); }
    // Not while the game lacks one of its benefits.
    bool IsSold(VipCardType type) const;
    bool IsHaveVipCard(VipCardType type) const { return (*_playerData)[type].IsActive(); }
    TimeSpan GetTimeRemaining(VipCardType type) const { return (*_playerData)[type].GetRemainTime(); }

    bool CanClaimedDailyReward() const { return _playerData->DailyRewardClaim <= 0; }
    bool CanClaimedVipCardDaily(VipCardType type) const;
    // Give what was granted: nothing when there is nothing to take.
    std::vector<ResourceItem> ClaimedDailyReward();
    std::vector<ResourceItem> ClaimedVipCardDaily(VipCardType type);
    bool GetNotification() const;
    static void PushNotification();

    // False when nothing was granted.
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
