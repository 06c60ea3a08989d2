#include "modes/explore/manager_mode_explore.h"

#include "battle/fighters/enemies/enemy_bridge.h"
#include "modes/explore/explore_service.h"
#include "windows/service/ui_service.h"

std::string ManagerModeExplore::BgName() const { return ExploreService::BgName(); }

std::vector<int> ManagerModeExplore::GetDataSpawnEnemies() {
    return ExploreService::Config().GetIdEnemiesSpawn();
}

Stats ManagerModeExplore::GetStatsEnemy(int) { return ExploreService::Config().GetStatsEnemy(); }

void ManagerModeExplore::OnHeroReady() {
    _heroPlace = heroSpawnPoint->Position().x;
    heroSpawnPoint->SetPosition(posCenter->Position());
}

// The window shows a low picture: more of the background fits in when it stands as it does for packing.
void ManagerModeExplore::Begin() { mapManager->SlideTo(false, 0); }

// A fallen hero rises at once: an exploration cannot be lost.
void ManagerModeExplore::OnHeroDead() {
    StopAttack();
    Player->OnCharacterRevive();
}

// ---- a wave ----

Task<> ManagerModeExplore::ChangeWave() {
    PlayerService::ExploreService().ChangeWaveExplore();
    co_await FightWave();
    WorldMessenger::Pub(ExploreChangeWaveMessage());
}

Task<> ManagerModeExplore::ResumeExploring() {
    PlayerService::ExploreService().ResumeExplore();
    co_await FightWave();
}

Task<> ManagerModeExplore::FightWave() {
    GoOn();
    _valueMoneyWave = PlayerService::ExploreService().RewardInWave();
    TweenMoveX(*heroSpawnPoint, _heroPlace, timeMove);
    co_await PlayerMoveToNewWay();
    const ExploreConfigData& config = ExploreService::Config();
    StartFight({config.GetAllWeaponsSpawn()});
    Player->CharacterStatsBridge->SetAttackSpeedAnim(config.exploreConfig.playerAttackSpeed);
}

// The last enemy drops what is left, possibly nothing: earlier ones can drop more than an equal part.
void ManagerModeExplore::OnEnemyGone(const EnemyBridge& enemy, bool) {
    int money = _valueMoneyWave / std::max(static_cast<int>(enemies.size()), 1);
    _valueMoneyWave -= money;
    WorldMessenger::Pub(ExploreEnemyDead{money, enemy.Place()});
}

void ManagerModeExplore::OnWaveWon() {
    if (!PlayerService::ExploreService().IsDoneExplore()) return ChangeWave().Forget();
    Pay();
    WaitForCoins().Forget();
}

// ---- the end ----

void ManagerModeExplore::Pay() {
    Decide();
    _rewards = PlayerService::ExploreService().DoneExplore();
}

// The last coins fly to the counter while the hero walks on.
Task<> ManagerModeExplore::WaitForCoins() {
    constexpr double rest = 0.4;
    Player->SetDirection(1, 0);
    TweenMoveX(*heroSpawnPoint, posCenter->Position().x, timeMove);
    co_await Wait(timeMove);
    Player->SetDirection(0, 0);
    co_await Wait(rest);
    WorldMessenger::Pub(ExploreDoneMessage());
    ShowModalWin();
}

void ManagerModeExplore::SkipExplore() {
    ClearField();
    if (PlayerService::ExploreService().IsPlayExplore()) Pay();
    Player->SetDirection(0, 0);
    ShowModalWin();
}

void ManagerModeExplore::ShowModalWin() {
    Player->CharacterStatsBridge->RegenMaxHealth();
    UIService::ShowRewards(_rewards).Forget();
}
