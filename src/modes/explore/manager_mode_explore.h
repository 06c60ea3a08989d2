#pragma once
#include "modes/waves/manager_mode_waves.h"
#include "words/resource_item.h"

// An enemy has fallen. The coins are his part of what his wave brings.
struct ExploreEnemyDead {
    int valueMoney;
    Vector2 enemyPos;
};
// The next wave fights.
struct ExploreChangeWaveMessage {};
// The last one is over, and paid.
struct ExploreDoneMessage {};

// An exploration, as its window shows it: with other weapons for each wave, and a hero who cannot lose. It
// stands still until the window lets it begin or go on.
class ManagerModeExplore : public ManagerModeWaves {
public:
    Part<Camera> cameraExplore;
    Part<Object> posCenter;  // where he waits

    Task<> ChangeWave();
    Task<> ResumeExploring();
    void SkipExplore();  // pays all of it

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

    float _heroPlace = 0;     // in a fight
    int _valueMoneyWave = 0;  // what nobody has dropped yet
    std::vector<ResourceItem> _rewards;
};
