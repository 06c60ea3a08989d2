#include "modes/campaign/run/manager_mode_campaign.h"

#include "battle/fighters/enemies/boss_health_bar.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "core/sound/audio_utils.h"
#include "core/text/localize_service.h"
#include "engine/input.h"
#include "growth/heroes/hero_service.h"
#include "growth/power/effect_service.h"
#include "growth/power/player_stat_service.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/campaign/run/booster_service.h"
#include "modes/campaign/screen/screen_campaign.h"
#include "modes/speed/x2_speed_service.h"
#include "windows/service/ui_service.h"

namespace {

constexpr float SLIDE = 0.7f;  // seconds, in step with the screen's panel

// A run never waits for a window that the game does not have.
void OpenOr(ActivityType type, const std::function<void()>& otherwise) {
    if (!UIService::Exists(type)) return otherwise();
    UIService::OpenActivity(type).Forget();
}

}

// ---- opening and closing ----

Task<> ManagerModeCampaign::OnOpenMode() {
    AudioUtils::PlayMusic(AudioClipName::bgm_combat, true).Forget();
    PlayerService::X2SpeedService().SetTimeScaleStartGame(_campaignService.IsOldGame);
    Single<BoosterService>().ResetBooster();
    Subscribe();
    _campaignService.RegisterEvent();
    co_await LoadBattle();
    initDone = true;
    Single<GameplayModeController>().IsMoving = true;  // nobody packs or fights before the first chest
    co_await Seconds(timeDelay, Life());
    GoToFirstStop();
    _campaignService.StartTracking();
}

void ManagerModeCampaign::Subscribe() {
    WorldMessenger::Sub<CloseCampaignMessage>([this] { OnQuitCampaign(); }).AddTo(_subscriptions);
    WorldMessenger::Sub<MoveToStartGameMessage>([this] { MoveToStartGame().Forget(); }).AddTo(_subscriptions);
    WorldMessenger::Sub<ExitShopMessage>([this] { HandleExitShop(); }).AddTo(_subscriptions);
    WorldMessenger::Sub<SpawnMinionsMessage>(this, &ManagerModeCampaign::SpawnMinions).AddTo(_subscriptions);
    WorldMessenger::Sub<GameplayScope, PlayGameMessage>(this, &ManagerModeCampaign::OnStartFight)
        .AddTo(_subscriptions);
    Single<Input>().Listen(
        [this](const InputEvent& event) {
            if (event.kind == InputEvent::Kind::Quit) OnAppQuit();
        },
        Life());
}

// The hero first: what a run begins with depends on him, and the bag on the run.
Task<> ManagerModeCampaign::LoadBattle() {
    int heroId = PlayerService::HeroService().GetHeroEquipped();
    SpawnPlayer(
        heroId, PlayerService::PlayerStatService().LoadPlayerBaseStatFromDataCsv(heroId),
        [this] { OnHeroDead(); }, [this] { OnHeroRevive(); });
    const EffectService& bonuses = PlayerService::EffectService();
    Player->CharacterStatsBridge->FillDataEffects(
        bonuses.GetEffectData(EffectTarget::hero, EffectType::base_stat_change),
        bonuses.GetEffectData(EffectTarget::hero, EffectType::stat_change));
    bonuses.ActiveEffectPassive(*Player);
    _campaignService.currentPlayer = Player;
    if (_campaignService.IsOldGame) {
        _campaignService.LoadOldData();
    } else {
        _campaignService.LoadNewCampaignData();
    }
    mapManager->Initialize(_campaignService.BgNameCampaign(_campaignService.CurrentLevel()));
    co_await OpenScreen();
    _campaignService.itemGrid = uiScreenMode ? uiScreenMode->FindInChildren<ItemGridCampaign>() : nullptr;
    if (_campaignService.itemGrid) _campaignService.itemGrid->InitCampaign();
    weaponManager.Initialize(*Player, enemiesInAttackRange);
    co_await InitializeCompanions();
}

void ManagerModeCampaign::OnCloseMode() {
    UnsubscribeAll(_subscriptions);
    initDone = false;
    _isWinWave = true;
    StopAttack();
    weaponManager.DespawnWeapon();
    WeaponEffectManager.DespawnAllEffect();
    ForEachCompanion(&BattleCompanion::DeSpawn);
    WorldMessenger::Pub(DespawnEffectMessage());
    ClearAllEnemies();
    _campaignService.UnSubEvent();
    _campaignService.ClearOldCampaign();
    if (Player) Player->DeSpawnCharacter();
    CloseScreen();
}

ScreenCampaign* ManagerModeCampaign::screenCampaign() const {
    return uiScreenMode ? uiScreenMode->Find<ScreenCampaign>() : nullptr;
}

// ---- stops ----

void ManagerModeCampaign::GoToFirstStop() {
    if (_campaignService.IsOldGame) return ContinueOldGame();
    (_campaignService.IsUnlockBooster() ? MoveToBooster() : MoveToStartGame()).Forget();
}

void ManagerModeCampaign::ContinueOldGame() {
    _campaignService.PlayOldCampaign();
    const PlayerCampaign& run = _campaignService.Run();
    if (run.isWaitRevive) {
        // The same death once more, and with it the question that was not answered.
        _campaignService.OnFight();
        GameplayModeController& controller = Single<GameplayModeController>();
        controller.IsMoving = false;
        controller.IsFight = true;
        CheatHeroDead();
    } else if (_campaignService.CanMoveToShop()) {
        MoveToShopWave().Forget();
    } else if (run.isOpenChest) {
        MoveToOldItems().Forget();
    } else {
        MoveToChestWave(run.idChest).Forget();
    }
}

Task<> ManagerModeCampaign::MoveToBooster() {
    NPCBooster->Show();
    co_await PlayerMoveToNewWay();
    StayBehind(*NPCBooster);
    OpenOr(ActivityType::activity_booster_campaign, [] { WorldMessenger::Pub(MoveToStartGameMessage()); });
}

Task<> ManagerModeCampaign::MoveToStartGame() {
    ChestConfig config = CampaignConfigData::GetChestStartGame();
    CampaignChest& chest = ShowChest(config.idChest);
    NPCBooster->FadeOut();
    co_await PlayerMoveToNewWay();
    ComeToNextStop(*NPCBooster);
    ShowAnimChest(chest, config);
}

Task<> ManagerModeCampaign::MoveToChestWave(int idChest) {
    const CampaignConfigData& table = CampaignService::Config();
    ChestConfig config = idChest < 0 ? table.GetChestReward() : table.GetChestReward(idChest);
    CampaignChest& chest = ShowChest(config.idChest);
    _campaignService.SetChestId(config.idChest);
    NPCShop->FadeOut();
    co_await PlayerMoveToNewWay();
    ComeToNextStop(*NPCShop);
    ShowAnimChest(chest, config);
}

Task<> ManagerModeCampaign::MoveToShopWave() {
    NPCShop->Show();
    co_await PlayerMoveToNewWay();
    StayBehind(*NPCShop);
    mapManager->SlideTo(false, SLIDE);
    PlayerService::X2SpeedService().SetTimeToDefault();
    if (ScreenCampaign* screen = screenCampaign()) {
        screen->OnEnterShopCampaign();
    } else {
        HandleExitShop();
    }
}

// The chest had been emptied: what was in it lies in the bag again.
Task<> ManagerModeCampaign::MoveToOldItems() {
    co_await PlayerMoveToNewWay();
    mapManager->SlideTo(false, SLIDE);
    _campaignService.SpawnNewWeapon(CampaignConfigData::GetChestOldGame());
}

void ManagerModeCampaign::HandleExitShop() {
    _campaignService.SetMoveToShop();
    mapManager->SlideTo(true, SLIDE).OnComplete([this] {
        PlayerService::X2SpeedService().ResumeGamePlay();
        MoveToChestWave().Forget();
    });
}

Task<> ManagerModeCampaign::PlayerMoveToNewWay() {
    constexpr float seconds = 2;
    ForEachCompanion([](BattleCompanion& companion) { companion.ChangeToMove(true); });
    if (BossHealthBar) BossHealthBar->HideBossHealthAnim();
    Player->CharacterBuffSpecialStatsBridge->ResetBuffEffect();
    Player->CharacterStatsBridge->HideDefenseTxt();
    Single<GameplayModeController>().IsMoving = true;
    Player->SetDirection(1, 0);
    mapManager->MoveBackground(*enemyTransParent, seconds);
    co_await Seconds(seconds, Life());
    Player->SetDirection(0, 0);
    ForEachCompanion([](BattleCompanion& companion) { companion.ChangeToMove(false); });
}

void ManagerModeCampaign::StayBehind(NPCCampaign& merchant) {
    merchant.GetObject().SetParent(*enemyTransParent);
}

void ManagerModeCampaign::ComeToNextStop(NPCCampaign& merchant) {
    merchant.GetObject().SetParent(*posNPC);
    merchant.GetObject().SetPosition({0, 0});
}

CampaignChest& ManagerModeCampaign::ShowChest(int idChest) {
    const auto& all = chests->Children();
    for (const auto& chest : all) chest->SetActive(false);
    auto shown = static_cast<size_t>(std::clamp(idChest, 0, static_cast<int>(all.size()) - 1));
    auto& chest = *all[shown]->Find<CampaignChest>();
    chest.Show();
    return chest;
}

void ManagerModeCampaign::ShowAnimChest(CampaignChest& chest, const ChestConfig& config) {
    chest.PlayAnim([this, from = chest.GetObject().WorldPosition(), config] {
        chestTrail->SetWorldPosition(from);
        chestTrail->SetActive(true);
        Vector2 hero = chestTrail->Parent()->World().Inverse().Apply(Player->shootPosition->WorldPosition());
        constexpr float height = 3;
        TweenJump(*chestTrail, hero, height, 1, jumpDuration).OnComplete([this, config] {
            chestTrail->SetActive(false);
            mapManager->SlideTo(false, SLIDE);
            _campaignService.SpawnNewWeapon(config);
        });
    });
}

// ---- the end of a wave ----

void ManagerModeCampaign::OnAllEnemiesDead(bool isHeroRevive) {
    if (Player->CharacterStatsBridge->IsDead() || std::exchange(_isWinWave, true)) return;
    StopAttack();
    weaponManager.DespawnWeapon();
    ForEachCompanion(&BattleCompanion::Stop);
    _campaignService.OnAllEnemyDead(isHeroRevive);
    WeaponEffectManager.DespawnAllEffect();
    ClearAllEnemies();
    if (_campaignService.IsPassStage()) {
        PushTracking(BattleResult::win);
        return WinStage();
    }
    if (ScreenCampaign* screen = screenCampaign()) screen->HideLowHPEffect();
    (_campaignService.CanMoveToShop() ? MoveToShopWave() : MoveToChestWave()).Forget();
    if (AudioUtils::CurrentBgMusic() != AudioClipName::bgm_combat) {
        AudioUtils::PlayMusic(AudioClipName::bgm_combat, true).Forget();
    }
    WorldMessenger::Pub(PassWaveCampaignMessage());
    WorldMessenger::Pub(DespawnEffectMessage());
}

void ManagerModeCampaign::WinStage() {
    X2SpeedService::SetTimeEndGame();
    ShowModalWin();
}

void ManagerModeCampaign::ShowModalWin() {
    UIService::CloseAllModals();
    UIService::OpenActivity(ActivityType::activity_win_campaign).Forget();
}

// ---- the hero dies, or the player leaves ----

void ManagerModeCampaign::OnHeroDead() {
    PlayerService::X2SpeedService().SetTimeToDefault();
    StopAllEnemies();
    StopAttack();
    ForEachCompanion(&BattleCompanion::Stop);
    if (_campaignService.CanReviveFree()) {
        _campaignService.SetWaitToRevive(true);
        UIService::OpenActivityNotiConfirm(Localized("title_hero_revive"), [](bool) {
            PlayerService::CampaignService().ReviveHero();
        }).Forget();
        return;
    }
    PushTracking(BattleResult::lose);
    auto lose = [this] {
        _campaignService.OnLoseStage();
        ShowModalLose();
    };
    if (!_campaignService.CanRevive()) return lose();
    OpenOr(ActivityType::activity_revive_campaign, lose);
}

// The wave begins anew, with another chest before it.
void ManagerModeCampaign::OnHeroRevive() {
    _spawnEnemiesFinished = true;
    StopAttack();
    if (ScreenCampaign* screen = screenCampaign()) screen->SetProgressWin(1);
    ClearAllEnemies();
    OnAllEnemiesDead(true);
}

void ManagerModeCampaign::ShowModalLose() {
    X2SpeedService::SetTimeEndGame();
    WorldMessenger::Pub(FailCampaignMessage());
    UIService::CloseAllModals();
    OpenOr(ActivityType::activity_lose_campaign,
           [] { Single<GameplayModeController>().CloseGameplayMode(true); });
}

void ManagerModeCampaign::OnQuitCampaign() {
    if (_campaignService.CurrentWave() > 1) return CheatLoseMode();
    UIService::CloseAllModals();
    UIService::HideActivity(ActivityType::activity_booster_campaign).Forget();
    Single<GameplayModeController>().CloseGameplayMode(true);
}

// The run stays as it was saved.
void ManagerModeCampaign::OnAppQuit() {
    if (!initDone || !_campaignService.HaveOldData()) return;
    PushTracking(BattleResult::exit);
    _campaignService.UpdateWaveRewardInfos();
}

void ManagerModeCampaign::PushTracking(BattleResult result) {
    const ScreenCampaign* screen = screenCampaign();
    _campaignService.PushTracking(result, Player->CharacterStatsBridge->GetCurrentHealthInt(),
                                  screen ? screen->damePerSecond() : 0,
                                  screen ? screen->armorPerSecond() : 0);
}

// ---- for developers ----

void ManagerModeCampaign::CheatWinWave() {
    _spawnEnemiesFinished = true;
    _isWinWave = false;
    ClearAllEnemies();
    OnAllEnemiesDead(false);
}

void ManagerModeCampaign::CheatWinMode() {
    _campaignService.SkipToLastWave();
    CheatWinWave();
}

void ManagerModeCampaign::CheatLoseMode() {
    _isWinWave = true;
    Player->StopAction();
    StopAttack();
    StopAllEnemies();
    ForEachCompanion(&BattleCompanion::Stop);
    WeaponEffectManager.DespawnAllEffect();
    _campaignService.OnLoseStage();
    ShowModalLose();
}
