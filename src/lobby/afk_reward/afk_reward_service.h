#pragma once
#include "core/time/time_update_service.h"
#include "lobby/afk_reward/afk_reward_config_data.h"
#include "lobby/afk_reward/player_afk_reward_collection.h"
#include "player/save/player_service_base.h"

// Pays for the time away, up to a cap. What has gathered is worth what the player's level pays; the time
// before a victory counts as much as the level that it has opened. Each day some videos pay two hours more.
//
// Some of the rewards are pets. Whoever asks what has gathered, badges too, has them drawn; they stay the
// same until they are claimed.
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

    // What the current level pays: "2/10m", "1/2h".
    std::string GetContentRewardDeathCoin() const;
    std::string GetContentRewardGem() const;
    std::string GetContentAd() const;

    // Give what was granted: nothing when there is nothing to take.
    std::vector<ResourceItem> ClaimRewardTimeAfk();
    std::vector<ResourceItem> ClaimRewardTimeAfkAd();  // after the video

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
    int _level = 0;  // the player's, as far as this service knows
    float _sinceBadge = 0;
    ISubscription _unlock;
    ISubscription _passCampaign;
};

namespace PlayerService {
inline ::AfkRewardService& AfkRewardService() { return Single<::AfkRewardService>(); }
}
