#pragma once
#include "core/time/time_update_service.h"
#include "lobby/afk_reward/afk_reward_config_data.h"
#include "lobby/afk_reward/player_afk_reward_collection.h"
#include "player/save/player_service_base.h"

// Pays rewards for the time since the last claim, up to a maximum. The rates depend on the campaign level.
// The time before a victory is paid at the rates of the level that the victory has opened. Every day, a few
// videos pay extra.
//
// Some rewards are pets. GetAllReward() draws them as soon as they are earned, even if only a badge asks.
// They are saved, and stay the same until the player claims them.
class AfkRewardService : public PlayerServiceOf<AfkRewardCollection>, public IUpdateRealTime {
public:
    Task<> Initialize();
    void UpdatePlayerCollection() override;

    int GetMaxTimeAfk() const { return _config->timeMaxClaim + _playerData->BonusTimeAfk; }
    int GetTimeAfk() const;  // seconds
    bool IsMaxAfk() const { return GetTimeAfk() >= GetMaxTimeAfk(); }
    std::string GetTimeAfkString() const;

    std::vector<ResourceItem> GetAllReward(int time);
    bool CanClaimReward() { return !GetAllReward(GetTimeAfk()).empty(); }
    bool CanClaimedAd() const { return _playerData->TotalClaimedAd < _config->timeLimitAds; }
    bool GetNotification();
    static void PushNotification();

    // The rates of the current level, for example "2/10m" (2 in 10 minutes) or "1/2h".
    std::string GetContentRewardDeathCoin() const;
    std::string GetContentRewardGem() const;
    std::string GetContentAd() const;

    // Return the granted rewards; an empty list if there is nothing to claim.
    std::vector<ResourceItem> ClaimRewardTimeAfk();
    std::vector<ResourceItem> ClaimRewardTimeAfkAd();  // call it after the video

    void AddBonusTimeAfk(int value);
    void CheatTimeAfk(double seconds);

    void UpdateRealTime(float dt) override;

private:
    void OnNewDay(bool pushNotification) override;
    void WaitForUnlock();
    void AddTimePassLevel();
    void DrawPets(int count);
    std::pair<int, int> GetRate(MoneyType type) const;

    const AfkRewardConfigData* _config = nullptr;
    int _level = 0;  // last known campaign level
    float _sinceBadge = 0;
    ISubscription _unlock;
    ISubscription _passCampaign;
};

namespace PlayerService {
inline ::AfkRewardService& AfkRewardService() { return Single<::AfkRewardService>(); }
}
