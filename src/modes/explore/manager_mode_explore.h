#pragma once
#include "modes/waves/manager_mode_waves.h"
#include "words/resource_item.h"

// An enemy has died. `valueMoney` is its share of the coins for the wave.
struct ExploreEnemyDead {
    int valueMoney;
    Vector2 enemyPos;
};
// The next wave has begun.
struct ExploreChangeWaveMessage {};
// The last wave is over, and the reward is paid.
struct ExploreDoneMessage {};

// An exploration as its window shows it. The weapons change with each wave, and the hero cannot lose. Nothing
// happens until the window calls ChangeWave() or ResumeExploring().
class ManagerModeExplore : public ManagerModeWaves {
public:
    Part<Camera> cameraExplore;
    Part<Object> posCenter;  // place of the hero between explorations

    Task<> ChangeWave();
    Task<> ResumeExploring();
    void SkipExplore();  // pays the whole reward

    void ShowModalWin() override;
    void CheatWinMode() override {}
    void CheatLoseMode() override {}
    void CheatWinWave() override {}
    void CheatHeroDead() override {}

    FIELDS_BEYOND(ManagerModeWaves, cameraExplore, posCenter)

private:
    std::string BgName() const override;
    std::vector<int> GetDataSpawnEnemies() override;
    Stats GetStatsEnemy(int enemyId) override;
    void OnHeroReady() override;
    void Begin() override;
    void OnEnemyGone(const EnemyBridge& enemy, bool isKilled) override;
    void OnWaveWon() override;
    void OnHeroFallen() override {}
    void OnHeroDead() override;

    Task<> FightWave();
    void Pay();
    Task<> WaitForCoins();

    float _heroPlace = 0;     // position of the hero in a fight
    int _valueMoneyWave = 0;  // coins of this wave that no enemy has dropped yet
    std::vector<ResourceItem> _rewards;
};
