#pragma once
#include "modes/explore/explore_config_data.h"
#include "modes/explore/player_explore_collection.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"

// Explorations: for energy the hero goes through the highest campaign level that the player has passed. What
// that pays is certain when it begins, and is paid once: at its end, or when it is skipped.
//
// An exploration outlives the game. It goes on with the wave in which it was left.
class ExploreService : public PlayerServiceOf<ExploreCollection> {
public:
    Task<> Initialize();
    static const ExploreConfigData& Config();

    static int CurrentLevelExplore();
    static std::string BgName();

    // ---- it begins ----
    static bool HaveEnergy(int multiplier);
    // Takes the energy. False when there is too little.
    bool StartExplore(int multiplier);
    void LoadNewExplore(int multiplier);  // without a price
    bool IsPlayExplore() const { return _playerData->IsPlay; }
    int GetMultiplierReward() const { return _playerData->MultiplierReward; }
    const ResourceItem& GetRewardConfig() const { return _playerData->RewardExploreConfig; }

    // ---- and goes on ----
    int CurrentWave() const { return _currentWave; }  // from 1
    void ChangeWaveExplore();                         // the last one is over, if there was one
    void ResumeExplore();                             // where it was left
    bool IsDoneExplore() const;                       // this wave is the last
    int RewardInWave() const { return _rewardInWave; }
    int GetCurrentReward() const;  // of the waves before
    std::string GetExploreContent() const;
    // Tells that a run that was left goes on, and opens its window. False when there is none.
    bool ShowPopUpPlayOldGame() const;

    // ---- and ends ----
    std::vector<ResourceItem> DoneExplore();  // what it has paid; nothing if it has before

    // ---- cards ----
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
