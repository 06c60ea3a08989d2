#pragma once
#include "base/messenger.h"
#include "battle/fighters/hero/player_bridge.h"
#include "battle/grid/data_grid_map_config.h"
#include "modes/campaign/bag/item_grid_campaign.h"
#include "modes/campaign/player_campaign_collection.h"
#include "modes/campaign/run/campaign_config_data.h"
#include "modes/campaign/run/campaign_reward_config_data.h"
#include "modes/campaign/shop/shop_campaign_csv.h"
#include "player/save/player_service_base.h"
#include "player/tracking/firebase_tracker.h"
#include "windows/service/ui_service.h"
#include "words/campaign_types.h"

// The campaign: how far the player has come, the run that he is in, and what its waves bring and pay. The
// mode walks and fights, the screen shows, the bag packs; all ask here.
//
// A run outlives the game. Each step of it, like "the wave is over", changes all that it has to and saves
// once: whoever is killed between two steps goes on after the first.
class CampaignService : public PlayerServiceOf<CampaignCollection> {
public:
    bool IsOldGame = false;  // the next battle goes on with the saved run
    Handle<ItemGridCampaign> itemGrid;
    Handle<PlayerBridge> currentPlayer;

    // What who lacks gems in a battle is offered for such a price; the shop joins.
    std::function<void(int price)> OfferGemPack = [](int) {
        UIService::OpenActivityNotEnoughResource(MoneyType::gem);
    };

    Task<> Initialize();
    void UpdatePlayerCollection() override;
    // From the moment when a battle opens until it closes.
    void RegisterEvent();
    void UnSubEvent();

    // ---- progress ----
    int GetLevelPassMax() const { return _playerData->GetCampaignLevelNext(); }  // the level that comes next
    int GamePlayConfig() const { return _playerData->CampaignGamePlayId; }       // his variant of the levels
    int IndexWavePass() const { return _playerData->IndexWavePass; }
    int WavePassMax() const { return _playerData->CampaignWavePassMax; }
    int PlayCount() const { return _playerData->PlayCount; }
    void CheatLevelMaxCampaign(int levelNext);
    void CheatConfigCampaign(int variant);

    int CurrentLevel() const { return _currentLevel; }  // of the battle, or chosen for the next
    void SetCurrentLevel(int level) { _currentLevel = level; }
    int CurrentWave() const { return _currentWave; }  // from 1
    int NumberWave() const { return LevelConfig().numberWave; }
    bool IsPassStage() const { return _currentWave > NumberWave(); }
    bool IsFirstWin() const { return _isFirstPlayLevel && IsPassStage(); }
    bool IsUnlockBooster() const { return _currentLevel >= Config().levelToUnlockBooster; }
    bool HasReachLevelAndWave(int level, int wave) const {
        return std::pair(level, wave) <= std::pair(_currentLevel, _currentWave);
    }
    bool IsInLevelAndWave(int level, int wave) const {
        return level == _currentLevel && wave == _currentWave;
    }

    // ---- levels ----
    static const CampaignConfigData& Config();
    const CampaignLevelConfig& LevelConfig() const { return LevelConfig(_currentLevel, false); }
    // With isShared as most players know it, whatever variant this one plays.
    const CampaignLevelConfig& LevelConfig(int level, bool isShared) const;
    static std::string GetChapterText(int level);  // "Chapter 3"
    std::string GetNameCampaign(int level, bool isShared) const;
    std::string GetIconCampaign(int level, bool isShared) const;
    // The folder of its pictures.
    std::string LandOfCampaign(int level) const { return "stage_" + LevelConfig(level, false).bgName; }
    std::string BgNameCampaign(int level) const { return "bg_" + LevelConfig(level, false).bgName; }

    // ---- a run begins, goes on and ends ----
    Task<> OpenFirstLevel();  // where a new player begins, over the main screen
    void LoadNewCampaignData();
    void LoadOldData();      // or begins the next level when there is nothing to go on with
    void PlayOldCampaign();  // the hero is there: gives him back his health and booster
    bool HaveOldData() const;
    // Asks whether to go on with the saved run, if there is one. Who says no has lost it.
    bool ShowPopUpPlayOldGame();
    void ClearOldCampaign();
    // It is over, and pays; once, whoever says so. A won one ends by itself, with its last enemy.
    void OnLoseStage();
    const ResourceItem& RunReward() const { return _runReward; }  // that the last one has paid

    // ---- its steps ----
    void SetChestId(int idChest);                              // the hero walks to this chest
    void SetMoveToShop();                                      // he has left the merchant
    EnterWayMessage SpawnNewWeapon(const ChestConfig& chest);  // it is open: its items set out for the bag
    void OnFight();                                            // the player wants to fight
    void OnAllEnemyDead(bool isHeroRevive);
    void DropLoot(MoneyType type, int value, Vector2 place);  // somebody falls and leaves money
    void SkipToLastWave() { _currentWave = NumberWave(); }
    // Something was merged, unlocked or moved: the bag as it lies now, with health and gold.
    void SaveOldData();
    void ActiveBooster(int id);
    void SetIsUnlockSaveSlot(bool isUnlock);
    const PlayerCampaign& Run() const;  // as saved; an empty one outside of runs

    // ---- waves ----
    std::vector<int> GetDataSpawnEnemies() const { return GetDataSpawnEnemies(_currentWave); }
    std::vector<int> GetDataSpawnEnemies(int wave) const;  // drawn anew each time
    WaveType GetWaveType(int wave) const;
    bool CanMoveToShop() const { return CanMoveToShopWithId(_currentWave) && !Run().isMoveToShop; }
    static bool CanMoveToShopWithId(int wave);
    static bool CanMoveShopNextWave(int wave) { return CanMoveToShopWithId(wave + 1); }

    // ---- death ----
    bool CanReviveFree() const { return FreeRevives() > static_cast<float>(Run().numberRevive); }
    bool CanRevive() const;
    void SetWaitToRevive(bool isWaiting);
    void ReviveHero();

    // ---- the bag ----
    int NumberSlots() const;
    // The bag with as many open cells as the run has now.
    const GridMapDataCsv& GetDataGrid(std::vector<GridCell>& locked) const;
    bool CanUnlockNewSlot() const;
    bool IsShowAdsMoreSlot() const;  // a video for one more is offered now and then, once a run
    void AddNewSlotBonus(bool isWatched);
    const std::vector<DataWeaponSpawnToFirestore>& GetDataOldWeaponsInGrid() const {
        return Run().weaponsInGridOldToFirestore;
    }
    const std::vector<DataWeaponSpawnToFirestore>& GetDataOldWeaponsInWait() const {
        return Run().weaponsInWaitOldToFirestore;
    }
    const DataWeaponSpawnToFirestore& GetDataOldWeaponSaveSlot() const {
        return Run().weaponSaveSlotToFireStore;
    }
    bool IsUnlockSaveSlot() const { return Run().unlockSaveSlot; }

    // ---- offers ----
    // With isAds, after a video, one of them comes a level higher.
    std::vector<ShortDataWeapon> GetWeaponSpawnInWave(bool isAds);
    std::vector<int> IdWeaponsLock() const;  // that no chest offers now
    void UnlockItem(int id);
    void ResetUnlockItem();
    bool IsItemUnlock(int id) const { return std::ranges::count(_playerData->ItemsUnlock, id) > 0; }
    float GoldMultiplier() const;

    // ---- rerolls: another offer instead of what waits ----
    bool CanRerollFree() const { return Run().currentRerollFree > 0; }
    bool CanRerollGold() const;
    bool CanRerollAds() const { return Run().rerollWeaponAds == 0; }  // once before each fight
    int GetGoldReroll() const;                                        // dearer each time
    // Free while that is left, then for gold, and for gems where it is short of gold. The call comes once the
    // items are there.
    void CheckRerollItem(std::function<void()> rerollDone);
    void RerollItemAds(std::function<void()> rerollDone);

    // Gems for what is missing of a currency; also the merchant asks. A cap below 0 is none.
    void ShowNotEnoughResource(MoneyType currency, int needValue,
                               std::function<void(bool isConfirmed, const NotEnoughResourceData&)> onConfirm,
                               int capValueExchange);
    // The answer was yes: all gold that he had when he was asked, and the gems. The call then gives what he
    // has bought and takes nothing more. Who lacks the gems buys nothing.
    void OnConfirmUseGem(int gemExchange, const std::function<void()>& callback, bool isReroll);

    // ---- the merchant on the way ----
    // Of this run. The level is that of what he has; 0 before the first.
    const OrderedMap<int, ShopCampaignData>& GetAllOwnedShop() const {
        return _playerData->ShopCampaignsData;
    }
    int GetLevelShopItem(int id) const;
    bool CanUpgradeShopItem(const ShopOptionConfigCsv& option, int& currentLevel) const;
    // For gold, and for gems where it is short of gold. The call comes once the hero has it.
    void CheckBuyShopItem(int id, int levelNext, std::function<void()> buyDone);
    // Of this stop, until the hero walks on. A reroll pays for another one; a video brings one, once.
    const std::vector<ShopCampaignData>& ShopOffer() const { return Run().shopOffer; }
    void DrawShopOffer();
    bool CheckRerollSkill();
    bool IsShopVideoUsed() const { return Run().isShopVideoUsed; }
    void RerollShopAds();

    // ---- rewards ----
    // The first win of a level is paid in parts, each after one of these waves.
    std::vector<int> GetWavesForReward(int level) const;
    std::vector<ResourceItem> GetRewardsByWave(int wave) const;
    void UpdateWaveRewardInfos();  // the run is over: what it has earned can be claimed
    bool IsWaveCompleted(int wave) const { return _playerData->UnclaimedWave >= wave; }
    int GetTargetWaveToClaimReward() const;
    bool CanClaimFirstWinReward() const { return !_playerData->UnclaimedRewards.empty(); }
    const std::vector<ResourceItem>& GetWaveRewardsUpToCurrentGameState() const {
        return _playerData->UnclaimedRewards;
    }
    const std::vector<int>& GetTrackUnclaimedWaves() const { return _playerData->TrackUnclaimedWaves; }
    void ClearUnclaimedRewards();
    // All of them, once; gives what was granted.
    std::vector<ResourceItem> ClaimWaveRewards();

    // ---- the first level ----
    bool IsLevelTutorial() const;  // until it was won or lost once
    // Its first two waves are played by a script, which ends with a reroll.
    bool IsDoneTutReroll() const { return !IsLevelTutorial() || _isRerollConfig; }
    bool IsActiveTutorial1() const { return !IsDoneTutReroll() && _currentWave == 1; }
    bool IsActiveTutorial2() const { return !IsDoneTutReroll() && _currentWave == 2; }
    void SetTutDone();

    // ---- reports ----
    void StartTracking();
    void PushTracking(BattleResult result, int health, int damage, int defense);

private:
    void TryGetAbTest();
    void ReadLandAhead() const;
    void TrackingAppsFlyer() const;
    void BeginLevel(int level, int wave);
    void OnWinStage();
    void EndRun();
    ResourceItem GetRewardGeneral() const;
    PlayerCampaign& ChangedRun();
    void RememberBattle();
    void RememberWeapons();
    float HeroStat(StatType stat) const;
    float FreeRevives() const;

    std::vector<ShortDataWeapon> GetWeaponsFirstLevel(bool isAds) const;
    std::vector<ShortDataWeapon> GetWeaponRerollTut();
    std::vector<ShortDataWeapon> GetRandomWeapons() const;
    std::optional<ShortDataWeapon> GetTwinForSaveSlot();
    void AddExtraItem(std::vector<ShortDataWeapon>& offer) const;
    void Reroll(const std::vector<ShortDataWeapon>& offer, const std::function<void()>& rerollDone);
    void AddShopCampaginData(int id, int level);

    int _currentLevel = 0;
    int _currentWave = 1;
    bool _isFirstPlayLevel = false;
    bool _isChestOnItsWay = false;     // its items have left it and do not lie in the bag yet
    OrderedMap<MoneyType, int> _loot;  // that enemies have dropped since the fight began
    ResourceItem _runReward;
    bool _isRerollConfig = false;          // the script's reroll was used
    bool _dupItemSaveSlotNextWay = false;  // the next offer holds a twin of what is kept
    int _goldOffered = 0;                  // held when gems were offered for the rest
    Subscriptions _subscriptions;

    DateTime _startTimeBattle;
    int _numberReroll = 0;
    CampaignSpendReport _spent;
};

namespace PlayerService {
inline ::CampaignService& CampaignService() { return Single<::CampaignService>(); }
}
