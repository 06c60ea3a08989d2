#include "modes/tower/manager_mode_tower.h"

#include "battle/fighters/enemy_config_data.h"
#include "engine/tables.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/dungeon/dungeon_service.h"
#include "modes/speed/x2_speed_service.h"
#include "windows/service/ui_messages.h"

Task<> ManagerModeTower::OnOpenMode() {
    WorldMessenger::Pub(TowerChallengeMessage());
    WorldMessenger::Listen<TowerNextMessage>(*this, [this] { ContinueTower().Forget(); });
    return ManagerModeSpecial::OnOpenMode();
}

FixedBag ManagerModeTower::GetFixedBag() const {
    const TowerLevelConfig& level = _towerService.GetConfigLevel();
    return {.size = PlayerService::DungeonService().GridSize(),
            .weapon = {.id = level.idWeapon, .level = level.levelWeapon},
            .position = {level.posWeaponX, level.posWeaponY}};
}

// All enemies of a floor have the same stats. Helpers that a boss calls are weaker than the boss, by the same
// factor as in other battles.
Stats ManagerModeTower::GetStatsEnemy(int enemyId) {
    const auto& enemies = Single<Tables>().Load<EnemyConfigData>();
    int variant = PlayerService::CampaignService().GamePlayConfig();
    Stats usual = enemies.GetEnemyStats(variant, enemyId), stats = _towerService.GetStatsEnemy();
    for (StatType stat : {StatType::attack_range, StatType::attack_speed}) {
        stats.ReplaceStat(stat, usual.GetStat(stat));
    }
    const std::vector<int>& floor = _towerService.GetIdEnemiesSpawn();
    if (std::ranges::count(floor, enemyId) > 0) return stats;
    Stats boss = enemies.GetEnemyStats(variant, floor.front());
    for (StatType stat : {StatType::health, StatType::attack}) {
        stats.MultiplyStat(stat, usual.GetStat(stat) / boss.GetStat(stat));
    }
    return stats;
}

bool ManagerModeTower::PassWave() {
    _towerService.OnAllEnemyDead();
    return _towerService.IsPassStage();
}

void ManagerModeTower::ShowModalWin() {
    int level = _towerService.CurrentLevel(), floor = _towerService.CurrentFloor();
    ShowResult(ActivityType::activity_win_tower, Args(level, floor, _towerService.OnTowerFloorWin()))
        .Forget();
}

BattleReport ManagerModeTower::GetReport() const {
    return {
        .battleType = "TOWER", .stageId = _towerService.GetSourceId(), .maxWave = _towerService.CurrentWave};
}

// Runs while clouds cover the screen, and removes everything of the last floor.
Task<> ManagerModeTower::ContinueTower() {
    WorldMessenger::Pub(TransitionMessage());
    GoOn();
    ClearField();
    itemGrid->ResetAllWeapon();
    PlayerService::X2SpeedService().SetTimeScaleStartGame(false);
    Player->CharacterStatsBridge->RegenMaxHealth();
    co_await Wait(timeDelay);
    StartTracking();
    co_await ChangeWave();
}
