#include "economy/money/money_service.h"
#include "economy/rewards/resource_service.h"
#include "engine/tables.h"
#include "modes/campaign/run/campaign_service.h"
#include "player/badges/notification_service.h"
#include "player/tracking/firebase_tracker.h"
#include "words/game_play_constant.h"

namespace {

const CampaignRewardConfigData& Rewards() { return Single<Tables>().Load<CampaignRewardConfigData>(); }

// Tells whether a wave pays this part of the reward for a level. If only one wave pays, it pays everything.
bool IsPaidBy(int wave, const std::vector<int>& waves, const ResourceItem& item) {
    if (waves.size() < 2) return true;
    bool isShard = item.Id == ToNumber(MoneyType::exp_shard);
    bool isKey = item.Id == ToNumber(MoneyType::silver_key);
    bool isLast = wave == waves.back();
    if (wave == waves.front()) return isShard;
    if (waves.size() == 2) return !isShard;
    return isLast ? !isShard && !isKey : isKey;
}

}

ResourceItem CampaignService::GetRewardGeneral() const {
    ResourceItem reward =
        Rewards().GetResourceGeneral(_currentLevel, _currentWave, NumberWave(), IsFirstWin());
    reward.Quantity += PlayerService::MoneyService().GetFinalValueBonus(static_cast<MoneyType>(reward.Id),
                                                                        static_cast<int>(reward.Quantity));
    return reward;
}

std::vector<int> CampaignService::GetWavesForReward(int level) const {
    int numberWave = LevelConfig(level, false).numberWave;
    if (numberWave == GamePlayConstant::WAVE_9) return {6, 9};
    if (numberWave == GamePlayConstant::WAVE_15) return {5, 10, 15};
    return {numberWave};
}

std::vector<ResourceItem> CampaignService::GetRewardsByWave(int wave) const {
    std::vector<int> waves = GetWavesForReward(GetLevelPassMax());
    std::vector<ResourceItem> rewards =
        Rewards().GetResourceItemsFirstWinForRandomBluePrint(GetLevelPassMax());
    if (std::ranges::count(waves, wave) > 0) {
        std::erase_if(rewards, [&](const ResourceItem& item) { return !IsPaidBy(wave, waves, item); });
    }
    return rewards;
}

void CampaignService::UpdateWaveRewardInfos() {
    PlayerCampaignCollection& saved = *_playerData;
    if (saved.UnclaimedWave >= saved.CampaignWavePassMax) return;
    std::vector<int> waves = GetWavesForReward(GetLevelPassMax());
    std::vector<int> fresh;
    for (int wave : waves) {
        if (wave > saved.UnclaimedWave && wave <= saved.CampaignWavePassMax) fresh.push_back(wave);
    }
    for (const ResourceItem& item : Rewards().GetResourceItemsFirstWin(GetLevelPassMax())) {
        bool isPaid = std::ranges::any_of(fresh, [&](int wave) { return IsPaidBy(wave, waves, item); });
        if (isPaid) saved.UnclaimedRewards.push_back(item);
    }
    saved.UnclaimedRewards = ResourceService::CombineResources(saved.UnclaimedRewards);
    saved.TrackUnclaimedWaves.insert(saved.TrackUnclaimedWaves.end(), fresh.begin(), fresh.end());
    saved.UnclaimedWave = saved.CampaignWavePassMax;
    SavePlayerCollection();
}

int CampaignService::GetTargetWaveToClaimReward() const {
    return _playerData->WaveInfo >= 0 ? _playerData->WaveInfo : _playerData->UnclaimedWave;
}

void CampaignService::ClearUnclaimedRewards() {
    _playerData->UnclaimedRewards.clear();
    _playerData->TrackUnclaimedWaves.clear();
    _playerData->WaveInfo = -1;
    SavePlayerCollection();
    NotificationService::PushNotification(NotificationType::FIRST_REWARD);
}

std::vector<ResourceItem> CampaignService::ClaimWaveRewards() {
    return ResourceService::Claim(EarnSource::campaign, [this] {
        std::vector<ResourceItem> rewards = GetWaveRewardsUpToCurrentGameState();
        if (!rewards.empty()) {
            FirebaseTracker::LogFirstClear(GetTrackUnclaimedWaves());
            ClearUnclaimedRewards();
        }
        return rewards;
    });
}
