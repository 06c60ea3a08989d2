#pragma once
#include "modes/explore/explore_config_data.h"
#include "modes/explore/player_explore_collection.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"

// Explorations: for energy the hero walks through the highest level that the player has won in the campaign.
// The reward is fixed at the start. It is paid once: at the end, or when the player skips the exploration.
//
// An exploration survives a restart of the game, and continues with the same wave.
class ExploreService : public PlayerServiceOf<ExploreCollection> {
public:
    Task<> Initialize();
    static const ExploreConfigData& Config();

    static int CurrentLevelExplore();
    static std::string BgName();

    // ---- start ----
    static bool HaveEnergy(int multiplier);
    // Takes the energy. Returns false if there is not enough.
    bool StartExplore(int multiplier);
    void LoadNewExplore(int multiplier);  // free of charge
    bool IsPlayExplore() const { return _playerData->IsPlay; }
    int GetMultiplierReward() const { return _playerData->MultiplierReward; }
    const ResourceItem& GetRewardConfig() const { return _playerData->RewardExploreConfig; }

    // ---- waves ----
    int CurrentWave() const { return _currentWave; }  // from 1
    void ChangeWaveExplore();                         // saves the finished wave, if any, and begins the next
    void ResumeExplore();                             // begins the saved wave again
    bool IsDoneExplore() const;                       // the present wave is the last one
    int RewardInWave() const { return _rewardInWave; }
    int GetCurrentReward() const;  // of the finished waves
    std::string GetExploreContent() const;
    // Tells the player that a saved exploration continues, and then opens its window. Returns false if there
    // is none.
    bool ShowPopUpPlayOldGame() const;

    // ---- end ----
    std::vector<ResourceItem> DoneExplore();  // returns what it has paid; nothing at a second call

    // ---- bonuses of VIP cards ----
    bool CanSkipExplore() const { return _playerData->CanSkipExplore; }
    void SetSkipExplore(int value);
    void SetBonusExploreReward(int value);

private:
    ResourceItem GetRewardGeneral(int multiplier) const;
    void BeginWave();

    int _currentWave = 0;
    int _rewardInWave = 0;
};

namespace PlayerService {
inline ::ExploreService& ExploreService() { return Single<::ExploreService>(); }
}
