#include "modes/campaign/run/manager_mode_campaign.h"

#include "base/random.h"
#include "battle/bonuses/hero_config_data.h"
#include "battle/fighters/enemies/enemy_bridge.h"
#include "battle/fighters/enemy_config_data.h"
#include "battle/fighters/mode/battle_world.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "core/sound/audio_utils.h"
#include "engine/tables.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/campaign/screen/screen_campaign.h"
#include "windows/service/ui_service.h"
#include "words/feature_calls.h"

namespace {

constexpr float SLIDE = 0.7f;  // seconds, in step with the screen's panel

}

// ---- opening and closing ----

Task<> ManagerModeCampaign::OnOpenMode() {
    AudioUtils::PlayMusic(AudioClipName::bgm_combat, true).Forget();
    WorldMessenger::Sub<CloseCampaignMessage>([] {
        Single<GameplayModeController>().CloseGameplayMode(true);
    }).AddTo(_subscriptions);
    WorldMessenger::Sub<GameplayScope, PlayGameMessage>(this, &ManagerModeCampaign::OnStartFight)
        .AddTo(_subscriptions);
    mapManager->Initialize("bg_1");
    int heroId = Single<FeatureCalls>().GetHeroEquipped();
    SpawnPlayer(heroId, Single<Tables>().Load<HeroConfigData>().GetHeroBaseStats(heroId));
    _campaignService.currentPlayer = Player;
    _campaignService.LoadNewCampaignData();
    co_await OpenScreen();
    _campaignService.itemGrid = uiScreenMode ? uiScreenMode->FindInChildren<ItemGridCampaign>() : nullptr;
    if (_campaignService.itemGrid) _campaignService.itemGrid->InitCampaign();
    weaponManager.Initialize(*Player, enemiesInAttackRange);
    co_await InitializeCompanions();
    initDone = true;
    co_await Seconds(timeDelay, Life());
    MoveToChestWave().Forget();
}

void ManagerModeCampaign::OnCloseMode() {
    UnsubscribeAll(_subscriptions);
    initDone = false;
    weaponManager.DespawnWeapon();
    WeaponEffectManager.DespawnAllEffect();
    ForEachCompanion(&BattleCompanion::DeSpawn);
    WorldMessenger::Pub(DespawnEffectMessage());
    ClearAllEnemies();
    if (Player) Player->DeSpawnCharacter();
    CloseScreen();
}

ScreenCampaign* ManagerModeCampaign::screenCampaign() const {
    return uiScreenMode ? uiScreenMode->Find<ScreenCampaign>() : nullptr;
}

// ---- walking ----

Task<> ManagerModeCampaign::MoveToChestWave() {
    chest->GetObject().SetActive(true);
    co_await PlayerMoveToNewWay();
    chest->PlayAnim([this] {
        mapManager->SlideTo(false, SLIDE);
        _campaignService.SpawnNewWeapon();
    });
}

Task<> ManagerModeCampaign::PlayerMoveToNewWay() {
    constexpr float seconds = 2;
    ForEachCompanion([](BattleCompanion& companion) { companion.ChangeToMove(true); });
    Single<GameplayModeController>().IsMoving = true;
    Player->SetDirection(1, 0);
    mapManager->MoveBackground(*enemyTransParent, seconds);
    co_await Seconds(seconds, Life());
    Player->SetDirection(0, 0);
    ForEachCompanion([](BattleCompanion& companion) { companion.ChangeToMove(false); });
}

// ---- a fight ----

void ManagerModeCampaign::OnStartFight(const PlayGameMessage& message) {
    _spawnEnemiesFinished = false;
    _isWinWave = false;
    Player->CharacterStatsBridge->SetAttackSpeedAnim(static_cast<float>(message.weapons.size()));
    Player->ResetDefense();
    weaponManager.HandleOnFight(message);
    ForEachCompanion(&BattleCompanion::HandleOnFight);
    constexpr float pause = 0.7f;
    Single<Delays>().After(*this, pause, [this] {
        mapManager->SlideTo(true, SLIDE).OnComplete([this] { SpawnEnemies().Forget(); });
    });
}

Task<> ManagerModeCampaign::SpawnEnemies() {
    constexpr double pause = 1.2;
    int wave = _campaignService.CurrentWave;
    std::vector<int> ids = _campaignService.GetDataSpawnEnemies();
    _numberEnemies = static_cast<int>(ids.size());
    for (size_t index = 0; index < ids.size(); ++index) {
        if (index > 0) co_await Seconds(pause, Life());
        if (_isWinWave || wave != _campaignService.CurrentWave) co_return;
        Guarded([&] { SpawnEnemy(ids[index]); });
    }
    _spawnEnemiesFinished = true;
}

void ManagerModeCampaign::SpawnEnemy(int enemyId) {
    Random& random = Single<Random>();
    Vector2 spread{random.Range(-1.0f, 1.0f),
                   random.Range(-BattleWorld::LANE_SPREAD, BattleWorld::LANE_SPREAD)};
    AddEnemy(enemyId, enemySpawnPoint->WorldPosition() + spread,
             Single<Tables>().Load<EnemyConfigData>().GetEnemyStats(0, enemyId));
}

void ManagerModeCampaign::Update(float) {
    const GameplayModeController& controller = Single<GameplayModeController>();
    if (!initDone || controller.CanMerge()) return;
    UpdateFight();
    // Asked in every frame: the last death may have come while nobody could settle the wave.
    if (controller.IsFight && AreAllEnemiesDead()) OnAllEnemiesDead(false);
}

void ManagerModeCampaign::OnEnemyDead(int instanceId, bool isDespawn) {
    CharacterBridge* enemy = RemoveEnemy(instanceId);
    if (!enemy) return;
    WorldMessenger::Pub(EnemyDieMessage{static_cast<EnemyBridge*>(enemy)->typeEnemy});
    if (ScreenCampaign* screen = screenCampaign()) {
        screen->SetProgressWin(1 - static_cast<float>(enemies.size()) / static_cast<float>(_numberEnemies));
    }
    if (isDespawn) enemy->DeSpawnCharacter();
}

void ManagerModeCampaign::OnAllEnemiesDead(bool isHeroRevive) {
    if (Player->CharacterStatsBridge->IsDead() || std::exchange(_isWinWave, true)) return;
    StopAttack();
    weaponManager.DespawnWeapon();
    ForEachCompanion(&BattleCompanion::Stop);
    _campaignService.OnAllEnemyDead(isHeroRevive);
    WeaponEffectManager.DespawnAllEffect();
    ClearAllEnemies();
    if (_campaignService.IsPassStage()) return WinStage();
    MoveToChestWave().Forget();
    WorldMessenger::Pub(PassWaveCampaignMessage());
    WorldMessenger::Pub(DespawnEffectMessage());
}

void ManagerModeCampaign::WinStage() {
    _campaignService.SetLevelMaxCampaign(_campaignService.CurrentLevel + 1);
    ShowModalWin();
}

void ManagerModeCampaign::ShowModalWin() {
    UIService::CloseAllModals();
    UIService::OpenActivity(ActivityType::activity_win_campaign).Forget();
}

// ---- for developers ----

void ManagerModeCampaign::CheatWinWave() {
    _spawnEnemiesFinished = true;
    _isWinWave = false;
    ClearAllEnemies();
    OnAllEnemiesDead(false);
}

void ManagerModeCampaign::CheatWinMode() {
    _campaignService.CurrentWave = _campaignService.NumberWave();
    CheatWinWave();
}

void ManagerModeCampaign::CheatLoseMode() { Single<GameplayModeController>().CloseGameplayMode(true); }
