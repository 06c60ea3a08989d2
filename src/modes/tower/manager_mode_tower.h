#pragma once
#include "modes/special/manager_mode_special.h"
#include "modes/tower/tower_service.h"

// A battle in the tower begins.
struct TowerChallengeMessage {};
// The player continues with the next floor and has paid the ticket.
struct TowerNextMessage {};

// A battle in the tower: each floor is one wave. The next floor can follow in the same battle.
class ManagerModeTower : public ManagerModeSpecial {
public:
    Task<> OnOpenMode() override;
    void ShowModalWin() override;
    // The floor is won, and the next one can follow.
    bool CanContinue() const { return initDone && isEndBattle; }

private:
    std::string BgName() const override { return _towerService.BgName(); }
    FixedBag GetFixedBag() const override;
    std::vector<int> GetDataSpawnEnemies() override { return _towerService.GetIdEnemiesSpawn(); }
    Stats GetStatsEnemy(int enemyId) override;
    bool PassWave() override;
    BattleReport GetReport() const override;
    ActivityType LoseWindow() const override { return ActivityType::activity_lose_tower; }
    Task<> ContinueTower();

    TowerService& _towerService = PlayerService::TowerService();
};
