#pragma once
#include "battle/fighters/hero/player_bridge.h"
#include "modes/campaign/bag/item_grid_campaign.h"

// The campaign's run: which level and wave it is at, what a wave brings, and what its fights leave behind.
// The mode walks and fights, the screen shows; both ask here.
class CampaignService {
public:
    int CurrentLevel = 0;  // counted from 0
    int CurrentWave = 1;   // from 1
    Handle<ItemGridCampaign> itemGrid;
    Handle<PlayerBridge> currentPlayer;

    int GetLevelPassMax() const { return _levelNext; }  // the level that comes next
    int NumberWave() const;                             // of the level
    bool IsPassStage() const { return CurrentWave > NumberWave(); }

    void LoadNewCampaignData();
    // The chest is open: its items set out for the bag.
    void SpawnNewWeapon();
    std::vector<int> GetDataSpawnEnemies() const;  // of the wave, in their order
    // The player wants to fight.
    void OnFight();
    void OnAllEnemyDead(bool isHeroRevive);
    void SetLevelMaxCampaign(int levelNext);

private:
    int _levelNext = 0;
};
