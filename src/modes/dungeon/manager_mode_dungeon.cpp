#include "modes/dungeon/manager_mode_dungeon.h"

#include "battle/fighters/enemy_config_data.h"
#include "engine/tables.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/dungeon/screen_dungeon.h"

FixedBag ManagerModeDungeon::GetFixedBag() const {
    const DungeonConfigCsv& dungeon = _dungeonService.GetConfig(_dungeonService.TypeDungeon);
    return {.size = _dungeonService.GridSize(),
            .weapon = {.id = dungeon.idWeapon, .level = dungeon.levelWeapon},
            .position = {dungeon.posWeaponX, dungeon.posWeaponY}};
}

Stats ManagerModeDungeon::GetStatsEnemy(int enemyId) {
    int variant = PlayerService::CampaignService().GamePlayConfig();
    Stats stats = Single<Tables>().Load<EnemyConfigData>().GetEnemyStats(variant, enemyId);
    for (StatType stat : {StatType::health, StatType::attack}) {
        stats.MultiplyStat(stat, _dungeonService.PowerEnemyPoint());
    }
    return stats;
}

bool ManagerModeDungeon::PassWave() {
    _dungeonService.OnAllEnemyDead();
    if (_dungeonService.IsPassStage()) return true;
    uiScreenMode->Find<ScreenDungeon>()->OnNewWay();
    return false;
}

void ManagerModeDungeon::ShowModalWin() {
    TypeDungeon dungeon = _dungeonService.TypeDungeon;
    ShowResult(ActivityType::activity_win_dungeon, Args(dungeon, _dungeonService.OnDungeonWin(dungeon)))
        .Forget();
}

BattleReport ManagerModeDungeon::GetReport() const {
    return {.battleType = DungeonService::GetBattleType(_dungeonService.TypeDungeon),
            .stageId = _dungeonService.CurrentLevel,
            .maxWave = _dungeonService.CurrentWave};
}
