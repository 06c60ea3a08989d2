#pragma once
#include "battle/fighters/hero/player_bridge.h"
#include "battle/grid/data_grid_map_config.h"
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
    bool HasReachLevelAndWave(int level, int wave) const {
        return std::pair(level, wave) <= std::pair(CurrentLevel, CurrentWave);
    }

    // ---- the bag ----
    bool IsOldGame = false;  // the next battle goes on with the saved run
    // The bag with as many open cells as the run has now.
    const GridMapDataCsv& GetDataGrid(std::vector<GridCell>& locked) const;
    bool IsShowAdsMoreSlot() const;  // a video for one more is offered now and then, once a run
    void AddNewSlotBonus(bool isWatched);
    const std::vector<DataWeaponSpawnToFirestore>& GetDataOldWeaponsInGrid() const { return _inGrid; }
    const std::vector<DataWeaponSpawnToFirestore>& GetDataOldWeaponsInWait() const { return _inWait; }
    const DataWeaponSpawnToFirestore& GetDataOldWeaponSaveSlot() const { return _inSaveSlot; }
    bool IsUnlockSaveSlot() const { return _isUnlockSaveSlot; }
    void SetIsUnlockSaveSlot(bool isUnlock) { _isUnlockSaveSlot = isUnlock; }
    float GoldMultiplier() const { return 1; }
    // Something was merged, unlocked or moved.
    void SaveOldData();

private:
    int _bonusSlots = 0;
    bool _isUnlockSaveSlot = false;
    std::vector<DataWeaponSpawnToFirestore> _inGrid, _inWait;
    DataWeaponSpawnToFirestore _inSaveSlot{-1, 0, {}, false};
    int _levelNext = 0;
};
