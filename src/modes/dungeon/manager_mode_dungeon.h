#pragma once
#include "modes/dungeon/dungeon_service.h"
#include "modes/special/manager_mode_special.h"

class ScreenDungeon;

// A battle in a dungeon: several waves, one after another.
class ManagerModeDungeon : public ManagerModeSpecial {
public:
    void ShowModalWin() override;

private:
    std::string BgName() const override { return _dungeonService.BgName(_dungeonService.TypeDungeon); }
    void OnHeroReady() override { _dungeonService.LoadNewDungeon(); }
    FixedBag GetFixedBag() const override;
    std::vector<int> GetDataSpawnEnemies() override { return _dungeonService.GetDataSpawnEnemies(); }
    Stats GetStatsEnemy(int enemyId) override;
    bool PassWave() override;
    BattleReport GetReport() const override;
    ActivityType LoseWindow() const override { return ActivityType::activity_lose_dungeon; }

    DungeonService& _dungeonService = PlayerService::DungeonService();
};
