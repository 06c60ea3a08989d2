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

// The campaign: the player's progress, the present run, and the enemies, offers and rewards of its waves. The
// mode, the screen and the bag of the campaign get their data here.
//
// A run survives a restart of the game. Each step, for example OnAllEnemyDead, makes all its changes and then
// saves once. If the game is killed between two steps, the run continues after the first.
class CampaignService : public PlayerServiceOf<CampaignCollection> {
public:
    bool IsOldGame = false;  // the next battle continues the saved run
    Handle<ItemGridCampaign> itemGrid;
    Handle<PlayerBridge> currentPlayer;

    // Called if the player lacks gems for something in a battle. The shop replaces it, to offer a pack.
    std::function<void(int price)> OfferGemPack = [](int) {
        UIService::OpenActivityNotEnoughResource(MoneyType::gem);
    };

    Task<> Initialize();
    void UpdatePlayerCollection() override;
    // Called when a battle opens, and when it closes.
    void RegisterEvent();
    void UnSubEvent();

    // ---- progress ----
    int GetLevelPassMax() const { return _playerData->GetCampaignLevelNext(); }  // the next level to win
    int GamePlayConfig() const { return _playerData->CampaignGamePlayId; }       // variant of the levels
    int IndexWavePass() const { return _playerData->IndexWavePass; }
    int WavePassMax() const { return _playerData->CampaignWavePassMax; }
    int PlayCount() const { return _playerData->PlayCount; }
    void CheatLevelMaxCampaign(int levelNext);
    void CheatConfigCampaign(int variant);

    int CurrentLevel() const { return _currentLevel; }  // of the battle, or chosen for the next one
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
    // `isShared`: as in the first variant, which most players have, not in the player's own.
    const CampaignLevelConfig& LevelConfig(int level, bool isShared) const;
    static std::string GetChapterText(int level);  // "Chapter 3"
    std::string GetNameCampaign(int level, bool isShared) const;
    std::string GetIconCampaign(int level, bool isShared) const;
    // The name of the folder with the level's pictures.
    std::string LandOfCampaign(int level) const { return "stage_" + LevelConfig(level, false).bgName; }
    std::string BgNameCampaign(int level) const { return "bg_" + LevelConfig(level, false).bgName; }

    // ---- a run begins, goes on and ends ----
    Task<> OpenFirstLevel();  // for new players; opens over the main screen
    void LoadNewCampaignData();
    void LoadOldData();      // begins a new run if there is none to continue
    void PlayOldCampaign();  // restores health and booster; needs the hero
    bool HaveOldData() const;
    // Asks whether to continue the saved run; returns false if there is none. "No" ends the run as lost.
    bool ShowPopUpPlayOldGame();
    void ClearOldCampaign();
    // Ends the run as lost and pays its reward; a second call does nothing. OnAllEnemyDead ends a run that is
    // won.
    void OnLoseStage();
    const ResourceItem& RunReward() const { return _runReward; }  // what the last run has paid

    // ---- its steps ----
    void SetChestId(int idChest);                              // the hero walks to this chest
    void SetMoveToShop();                                      // the hero has left the merchant
    EnterWayMessage SpawnNewWeapon(const ChestConfig& chest);  // the chest is open: its items fly to the bag
    void OnFight();                                            // the player starts the fight
    void OnAllEnemyDead(bool isHeroRevive);
    void DropLoot(MoneyType type, int value, Vector2 place);  // an enemy leaves money
    void SkipToLastWave() { _currentWave = NumberWave(); }
    // Saves the bag as it is now, with health and gold. Moving or merging items does not save by itself.
    void SaveOldData();
    void ActiveBooster(int id);
    void SetIsUnlockSaveSlot(bool isUnlock);
    const PlayerCampaign& Run() const;  // the saved run, or an empty one

    // ---- waves ----
    std::vector<int> GetDataSpawnEnemies() const { return GetDataSpawnEnemies(_currentWave); }
    std::vector<int> GetDataSpawnEnemies(int wave) const;  // drawn again at each call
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
    // Returns the bag's map. `locked` receives the cells that the run has not opened yet.
    const GridMapDataCsv& GetDataGrid(std::vector<GridCell>& locked) const;
    bool CanUnlockNewSlot() const;
    bool IsShowAdsMoreSlot() const;  // random: a video for one more cell, mostly yes until one was watched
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
    // `isAds`: the player has watched a video for the offer, and one item comes a level higher.
    std::vector<ShortDataWeapon> GetWeaponSpawnInWave(bool isAds);
    std::vector<int> IdWeaponsLock() const;  // weapons that chests do not offer now
    void UnlockItem(int id);
    void ResetUnlockItem();
    bool IsItemUnlock(int id) const { return std::ranges::count(_playerData->ItemsUnlock, id) > 0; }
    float GoldMultiplier() const;

    // ---- rerolls: new items instead of the waiting ones ----
    bool CanRerollFree() const { return Run().currentRerollFree > 0; }
    bool CanRerollGold() const;
    bool CanRerollAds() const { return Run().rerollWeaponAds == 0; }  // once before each fight
    int GetGoldReroll() const;                                        // rises with each paid reroll
    // Uses free rerolls first, then gold. If the gold is not enough, the player can pay the rest with gems.
    // `rerollDone` runs after the new items have come.
    void CheckRerollItem(std::function<void()> rerollDone);
    void RerollItemAds(std::function<void()> rerollDone);

    // Asks whether to pay with gems what is missing of a currency; the merchant uses it, too.
    // `capValueExchange` limits the gems if it is above 0.
    void ShowNotEnoughResource(MoneyType currency, int needValue,
                               std::function<void(bool isConfirmed, const NotEnoughResourceData&)> onConfirm,
                               int capValueExchange);
    // For the answer "yes": takes the gems and all gold that the player had when asked. Then `callback` hands
    // over the goods; it must not take money again. Without enough gems nothing is bought.
    void OnConfirmUseGem(int gemExchange, const std::function<void()>& callback, bool isReroll);

    // ---- the merchant on the way ----
    // Purchases of this run. The level of an item is 0 before its first purchase.
    const OrderedMap<int, ShopCampaignData>& GetAllOwnedShop() const {
        return _playerData->ShopCampaignsData;
    }
    int GetLevelShopItem(int id) const;
    bool CanUpgradeShopItem(const ShopOptionConfigCsv& option, int& currentLevel) const;
    // Takes gold. If it is not enough, the player can pay the rest with gems. `buyDone` runs after the hero
    // has got the effect.
    void CheckBuyShopItem(int id, int levelNext, std::function<void()> buyDone);
    // The goods at the present stop, until the hero walks on. New ones cost gems, or once a video.
    const std::vector<ShopCampaignData>& ShopOffer() const { return Run().shopOffer; }
    void DrawShopOffer();
    bool CheckRerollSkill();
    bool IsShopVideoUsed() const { return Run().isShopVideoUsed; }
    void RerollShopAds();

    // ---- rewards ----
    // The reward for the first win of a level is paid in parts, each after one of these waves.
    std::vector<int> GetWavesForReward(int level) const;
    std::vector<ResourceItem> GetRewardsByWave(int wave) const;
    void UpdateWaveRewardInfos();  // after a run: what it has earned can be claimed
    bool IsWaveCompleted(int wave) const { return _playerData->UnclaimedWave >= wave; }
    int GetTargetWaveToClaimReward() const;
    bool CanClaimFirstWinReward() const { return !_playerData->UnclaimedRewards.empty(); }
    const std::vector<ResourceItem>& GetWaveRewardsUpToCurrentGameState() const {
        return _playerData->UnclaimedRewards;
    }
    const std::vector<int>& GetTrackUnclaimedWaves() const { return _playerData->TrackUnclaimedWaves; }
    void ClearUnclaimedRewards();
    // Grants all of them and returns what was granted; a second call grants nothing.
    std::vector<ResourceItem> ClaimWaveRewards();

    // ---- the first level ----
    bool IsLevelTutorial() const;  // until the player has won or lost it once
    // Its first two waves follow a script, which ends with a reroll.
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
    bool _isChestOnItsWay = false;     // its items are on their way to the bag
    OrderedMap<MoneyType, int> _loot;  // dropped by enemies in this fight
    ResourceItem _runReward;
    bool _isRerollConfig = false;          // the reroll of the script was used
    bool _dupItemSaveSlotNextWay = false;  // the next offer has a twin of the kept item
    int _goldOffered = 0;                  // the player's gold when gems were offered for the rest
    Subscriptions _subscriptions;

    DateTime _startTimeBattle;
    int _numberReroll = 0;
    CampaignSpendReport _spent;
};

namespace PlayerService {
inline ::CampaignService& CampaignService() { return Single<::CampaignService>(); }
}
