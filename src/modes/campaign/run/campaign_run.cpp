#include "base/random.h"
#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "battle/fighters/mode/wave_enemies.h"
#include "core/text/localize_service.h"
#include "economy/money/money_service.h"
#include "economy/rewards/resource_service.h"
#include "engine/tables.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/campaign/run/booster_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/campaign/shop/shop_campaign_service.h"
#include "modes/speed/x2_speed_service.h"
#include "player/save/save_files.h"
#include "windows/service/ui_service.h"
#include "words/game_play_constant.h"
#include "words/money_drop_message.h"

// ---- a run begins, goes on and ends ----

const PlayerCampaign& CampaignService::Run() const {
    static const PlayerCampaign none;
    return _playerData && _playerData->CampaginPlayCurrent ? *_playerData->CampaginPlayCurrent : none;
}

// Without a run, changes go to an empty one and are lost: a late callback may still bring some.
PlayerCampaign& CampaignService::ChangedRun() {
    static PlayerCampaign discarded;
    return _playerData->CampaginPlayCurrent ? *_playerData->CampaginPlayCurrent : discarded = {};
}

void CampaignService::BeginLevel(int level, int wave) {
    _currentLevel = level;
    _currentWave = wave;
    _isFirstPlayLevel = level >= GetLevelPassMax();
    _isChestOnItsWay = false;
}

Task<> CampaignService::OpenFirstLevel() {
    SetCurrentLevel(0);
    IsOldGame = HaveOldData();
    return Single<GameplayModeController>().OpenGameplayMode(GameplayMode::campaign, false);
}

void CampaignService::LoadNewCampaignData() {
    BeginLevel(_currentLevel, 1);
    _isRerollConfig = _dupItemSaveSlotNextWay = false;
    int rerollFree = IsLevelTutorial() ? Config().levelTutorialConfig.numberRerollFree
                                       : static_cast<int>(HeroStat(StatType::free_reroll));
    _playerData->SetNewCampaign(_currentLevel, rerollFree);
    _playerData->SetWavePass(_currentLevel, 0);
    SavePlayerCollection();
    PlayerService::MoneyService().SetMoney(MoneyType::gold, 0);
    if (currentPlayer) currentPlayer->CharacterBuffSpecialStatsBridge->CheckMoneyStartGame();
}

void CampaignService::LoadOldData() {
    if (!HaveOldData() || !Run().HasBegun()) {
        _currentLevel = HaveOldData() ? Run().idLevel : GetLevelPassMax();
        IsOldGame = false;
        return LoadNewCampaignData();
    }
    BeginLevel(Run().idLevel, Run().numberWavePass + 1);
    _isRerollConfig = Run().currentRerollFree < Config().levelTutorialConfig.numberRerollFree;
    PlayerService::MoneyService().SetMoney(MoneyType::gold, Run().numberCoin);
    if (!currentPlayer) return;
    // Adds them to the hero's other bonuses, as at the purchase.
    for (const EffectData& effect : ShopCampaignService::GetTotalOwnedEffect()) {
        currentPlayer->CharacterEffectBridge->ActiveEffect(effect, currentPlayer->GetObject().InstanceId());
    }
}

void CampaignService::PlayOldCampaign() {
    Single<BoosterService>().ActiveBoosterEffectOld(Run().boostersActive);
    currentPlayer->CharacterStatsBridge->ChangePercentHealth(Run().percentHpPlayer);
}

bool CampaignService::HaveOldData() const {
    const auto& run = _playerData->CampaginPlayCurrent;
    return run && run->numberWavePass < LevelConfig(run->idLevel, false).numberWave;
}

bool CampaignService::ShowPopUpPlayOldGame() {
    if (!HaveOldData()) return false;
    auto answer = [this](bool isConfirmed) {
        if (isConfirmed) {
            IsOldGame = true;
            Single<GameplayModeController>().OpenGameplayMode(GameplayMode::campaign, true).Forget();
            return;
        }
        BeginLevel(Run().idLevel, Run().numberWavePass + 1);
        _playerData->CampaignWavePassMax = std::max(_playerData->CampaignWavePassMax, Run().numberWavePass);
        OnLoseStage();
        constexpr bool isInBattle = false;
        if (!UIService::Exists(ActivityType::activity_lose_campaign)) return;
        UIService::OpenActivity(ActivityType::activity_lose_campaign, Args(isInBattle)).Forget();
    };
    constexpr bool canSayNo = true, playAnim = true, isBackNo = false;  // "no" ends the run
    UIService::OpenActivityNotiConfirm(
        Localized("play_old_campaign", Run().numberWavePass + 1, Run().idLevel), answer, canSayNo, playAnim,
        isBackNo)
        .Forget();
    return true;
}

void CampaignService::ClearOldCampaign() {
    if (!_playerData->CampaginPlayCurrent) return;
    _playerData->CampaginPlayCurrent.reset();
    SavePlayerCollection();
}

// UpdateWaveRewardInfos comes first: it pays for the next level, which this win changes.
void CampaignService::OnWinStage() {
    UpdateWaveRewardInfos();
    if (_currentLevel > 0) _playerData->WaveInfo = WavePassMax();
    _playerData->SetLevelMaxCampagin(_currentLevel + 1);
    _playerData->UnclaimedWave = 0;
    _playerData->CampaignWavePassMax = 0;
    EndRun();
    ReadLandAhead();
    WorldMessenger::Pub(PassCampaignMessage{_currentLevel + 1});
    TrackingAppsFlyer();
}

void CampaignService::OnLoseStage() {
    if (!_playerData->CampaginPlayCurrent) return;
    Single<SaveFiles>().WriteTogether([this] {
        UpdateWaveRewardInfos();
        EndRun();
    });
}

// Removes the saved run as it is paid, so that the player cannot continue it and be paid again.
void CampaignService::EndRun() {
    _playerData->CampaginPlayCurrent.reset();
    SavePlayerCollection();
    _runReward = GetRewardGeneral();
    WorldMessenger::Pub(PayCampaignMessage{_runReward.Quantity});
    ResourceService::Add(_runReward, EarnSource::campaign, "", ResourceFromType::normal, false);
}

// ---- its steps ----

void CampaignService::SetChestId(int idChest) {
    ChangedRun().idChest = idChest;
    SavePlayerCollection();
}

void CampaignService::SetMoveToShop() {
    PlayerCampaign& run = ChangedRun();
    run.isMoveToShop = true;
    run.shopOffer.clear();
    run.isShopVideoUsed = false;
    SavePlayerCollection();
}

EnterWayMessage CampaignService::SpawnNewWeapon(const ChestConfig& chest) {
    EnterWayMessage message{_currentWave, {}, chest};
    if (chest.idChest >= 0) message.itemSpawn = GetWeaponSpawnInWave(false);
    _isChestOnItsWay = true;
    WorldMessenger::Pub(message);
    return message;
}

void CampaignService::OnFight() {
    itemGrid->PlayGame();
    PlayerCampaign& run = ChangedRun();
    run.rerollWeaponAds = 0;
    run.isBattle = true;
    _loot.clear();
    SaveOldData();
    WorldMessenger::Pub(StartBattleMessage());
}

// After a revive the same wave comes again, but without the merchant before it.
void CampaignService::OnAllEnemyDead(bool isHeroRevive) {
    if (!isHeroRevive) _playerData->SetWavePass(_currentLevel, _currentWave++);
    if (itemGrid) itemGrid->ResetAllWeapon();
    PlayerCampaign& run = ChangedRun();
    run.isMoveToShop = isHeroRevive;
    run.isOpenChest = false;
    run.isBattle = false;
    if (!isHeroRevive) run.loot.clear();
    Single<SaveFiles>().WriteTogether([this] {
        SaveOldData();
        if (IsPassStage()) OnWinStage();
    });
}

// A repeated wave pays only what exceeds its earlier drops.
void CampaignService::DropLoot(MoneyType type, int value, Vector2 place) {
    int dropped = _loot[type] += value;
    int& paid = ChangedRun().loot[type];
    if (dropped <= paid) return;
    int due = dropped - std::exchange(paid, dropped);
    constexpr int most = 10;
    constexpr float untilBossBursts = 0.9f;  // seconds; only bosses drop gems
    Single<SaveFiles>().WriteTogether([&] {
        SavePlayerCollection();
        int coins = std::min(due, most);
        WorldMessenger::Pub(MoneyDropMessage{.moneyType = type,
                                             .valueEarn = due,
                                             .startPos = place,
                                             .minUI = coins,
                                             .maxUI = coins,
                                             .isThrown = true,
                                             .delay = type == MoneyType::gem ? untilBossBursts : 0});
    });
}

void CampaignService::SaveOldData() {
    if (!_playerData->CampaginPlayCurrent) return;
    RememberBattle();
    RememberWeapons();
    SavePlayerCollection();
}

void CampaignService::RememberBattle() {
    PlayerCampaign& run = ChangedRun();
    run.numberCoin = PlayerService::MoneyService().GetMoney(MoneyType::gold);
    if (currentPlayer) run.percentHpPlayer = currentPlayer->CharacterStatsBridge->GetCurrentHealthPercent();
}

// An item under the player's finger counts as a waiting one. Also marks the chest as opened if its items are
// among those that are saved.
void CampaignService::RememberWeapons() {
    if (!itemGrid) return;
    auto records = [](const std::vector<InventoryItem*>& items) {
        std::vector<DataWeaponSpawnToFirestore> saved;
        for (const InventoryItem* item : items) {
            saved.emplace_back(item->ID(), item->level, item->Position, item->IsExtraItem,
                               item->Orientation());
        }
        return saved;
    };
    PlayerCampaign& run = ChangedRun();
    run.weaponsInGridOldToFirestore = records(itemGrid->WeaponsInBag());
    std::vector<InventoryItem*> waiting = itemGrid->GetWeaponUnused();
    if (InventoryItem* lifted = itemGrid->ItemOnFinger()) waiting.push_back(lifted);
    run.weaponsInWaitOldToFirestore = records(waiting);
    run.weaponSaveSlotToFireStore = PlayerCampaign().weaponSaveSlotToFireStore;
    if (InventoryItem* kept = itemGrid->ItemSaveSlot()) {
        run.weaponSaveSlotToFireStore = records({kept}).front();
    }
    if (std::exchange(_isChestOnItsWay, false)) {
        run.isOpenChest = true;
        run.idChest = PlayerCampaign::NONE;
    }
}

void CampaignService::ActiveBooster(int id) {
    ChangedRun().boostersActive = id;
    SaveOldData();  // also saves the items, whose levels it may have raised
}

void CampaignService::SetIsUnlockSaveSlot(bool isUnlock) {
    ChangedRun().unlockSaveSlot = isUnlock;
    SavePlayerCollection();
}

// ---- waves ----

std::vector<int> CampaignService::GetDataSpawnEnemies(int wave) const {
    const CampaignLevelConfig& level = LevelConfig();
    return WaveEnemies::GetSpawnEnemies(Config().GetWaveLayoutConfig(level.GetWaveLayoutId(wave)),
                                        Config().GetWavePointConfig(level.numberWave, wave - 1));
}

WaveType CampaignService::GetWaveType(int wave) const {
    bool hasBoss = std::ranges::any_of(GetDataSpawnEnemies(wave),
                                       [](int enemyId) { return Config().IsEnemyBoss(enemyId); });
    if (hasBoss) return WaveType::boss;
    return CanMoveToShopWithId(wave) ? WaveType::shop : WaveType::battle;
}

bool CampaignService::CanMoveToShopWithId(int wave) {
    int waveToShop = Config().waveToShop;
    return wave > 1 && waveToShop != 0 && (wave - 1) % waveToShop == 0;
}

// ---- death ----

float CampaignService::HeroStat(StatType stat) const {
    return currentPlayer ? currentPlayer->CharacterStatsBridge->GetStat(stat) : 0;
}

float CampaignService::FreeRevives() const {
    return HeroStat(StatType::revive) + static_cast<float>(Single<BoosterService>().NumberReviveFree);
}

bool CampaignService::CanRevive() const {
    return FreeRevives() + static_cast<float>(Config().numberRevive) > static_cast<float>(Run().numberRevive);
}

void CampaignService::SetWaitToRevive(bool isWaiting) {
    ChangedRun().isWaitRevive = isWaiting;
    SavePlayerCollection();
}

// Does not save by itself: OnCharacterRevive ends the wave, and that saves the run.
void CampaignService::ReviveHero() {
    PlayerService::X2SpeedService().ResumeGamePlay();
    PlayerCampaign& run = ChangedRun();
    run.isWaitRevive = false;
    ++run.numberRevive;
    if (currentPlayer) currentPlayer->OnCharacterRevive();
}

// ---- the bag ----

int CampaignService::NumberSlots() const {
    return GamePlayConstant::NUMBER_SLOTS_START + static_cast<int>(HeroStat(StatType::backpack_slot)) +
           Run().bonusSlotAd;
}

const GridMapDataCsv& CampaignService::GetDataGrid(std::vector<GridCell>& locked) const {
    return Single<Tables>().Load<DataGridMapConfig>().GetCurrentConfigMap(NumberSlots(), locked);
}

bool CampaignService::CanUnlockNewSlot() const {
    std::vector<GridCell> locked;
    GetDataGrid(locked);
    return !locked.empty();
}

bool CampaignService::IsShowAdsMoreSlot() const {
    constexpr float rarely = 0.2f;
    return CanUnlockNewSlot() && Run().bonusSlotAd == 0 && Single<Random>().Range(0.1f, 1.0f) >= rarely;
}

void CampaignService::AddNewSlotBonus(bool isWatched) {
    if (!isWatched) return;
    ++ChangedRun().bonusSlotAd;
    SavePlayerCollection();
    FirebaseTracker::LogBattleAd(_currentLevel, "campaign_bonus_slot", "");
    WorldMessenger::Pub(UnlockNewSlotMessage());
}
