#pragma once
#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "engine/tween.h"

class EnemyBridge;
class ScreenWaves;

// The base class of all battles with waves:
//
//   open ─→ Begin ─→ walk ─→ weapons ─→ fight ─┬─→ OnWaveWon ─→ walk …
//                                              └─→ OnHeroFallen
//
// A new mode derives from it and gets an object in assets/templates/modes.json that extends "battle_mode";
// there the fields below get their values. The mode names the background (BgName) and the enemies
// (GetDataSpawnEnemies, GetStatsEnemy), and decides what follows:
//
//   void Begin() override { ChangeWave().Forget(); }
//   Task<> ChangeWave() {
//       co_await PlayerMoveToNewWay();
//       itemGrid->PlayGame();  // hands over the weapons; a mode without a bag calls StartFight
//   }
//   void OnWaveWon() override { isLast ? WinBattle() : ChangeWave().Forget(); }
//   void OnHeroFallen() override { ShowModalLose(); }
//
// Use co_await Wait(seconds) or WaitUntil(condition) inside a step: the wait is cancelled when the step ends.
// So nothing continues after a fight that is over or a walk that was skipped.
class ManagerModeWaves : public ManagerModeBase {
public:
    float timeMove = 2;          // seconds of a walk
    float timeSpawnEnemy = 1.2;  // seconds between two enemies
    Vector2 spreadEnemy{1, 1};   // greatest distance from the spawn point
    // For a battle inside a window: it has no screen, spells, pets, music or speed of its own.
    bool isInWindow = false;

    Task<> OnOpenMode() override;
    void OnCloseMode() override;
    void OnEnemyDead(int instanceId, bool isDespawn) override;
    void Update(float seconds) override;
    void CheatWinWave() override;
    void CheatLoseMode() override { CheatHeroDead(); }

    // False until the battle is ready, and again once its result is certain: then the player can neither
    // pause nor quit.
    bool CanPause() const { return initDone && !isEndBattle; }
    bool CanHeroDie() const override { return ManagerModeBase::CanHeroDie() && !AreAllGone(); }

    FIELDS_BEYOND(ManagerModeBase, timeMove, timeSpawnEnemy, spreadEnemy, isInWindow)

protected:
    // ---- what a mode supplies ----
    virtual bool IsOldGame() const { return false; }     // continues a saved battle
    virtual std::string BgName() const = 0;              // the background
    virtual std::vector<int> GetDataSpawnEnemies() = 0;  // enemies of a wave, in order
    virtual Stats GetStatsEnemy(int enemyId) = 0;
    virtual void OnHeroReady() {}             // the hero exists, the screen does not yet
    virtual void OnScreenReady() {}           // the screen exists: fill its bag
    virtual void Begin() = 0;                 // everything is ready: take the first step
    virtual Task<> MakeRoom() { co_return; }  // awaited before the first enemy comes
    virtual void OnEnemyGone(const EnemyBridge& enemy, bool isKilled) {}
    virtual void OnWaveWon() = 0;     // all enemies are gone
    virtual void OnHeroFallen() = 0;  // all fighters stand still
    virtual void OnHeroRevive() {}    // the hero has health again, and the enemies are still there
    virtual void OnHeroDead();        // ends the battle; overridden where the hero cannot lose

    // ---- its steps ----
    Task<> PlayerMoveToNewWay();
    void BeginPacking();
    void StartFight(const PlayGameMessage& message);  // also called by PlayGameMessage
    void ClearField();                                // ends a wave, won or lost
    void StandStill();                                // ends the battle; all fighters stay where they are
    void Decide();                                    // the result is certain
    void GoOn() { isEndBattle = false; }  // takes Decide() back, for a revived hero or the next floor

    // ---- long animations ----
    // The result is saved before such an animation. The next window or step waits until it has ended; a tap
    // skips it.
    Task<> WhenSeen(std::function<void()> call);
    void ShowHeroRise();  // the hero rises, and the enemies around are swept away

    ::Wait Wait(double seconds) const { return Seconds(seconds, LifeOf(_waits)); }
    Task<> WaitUntil(std::function<bool()> condition) const {
        return Until(std::move(condition), LifeOf(_waits));
    }
    Task<> Await(Task<> task) const;  // for tasks that outlive the step: throws Cancelled if it has ended

    bool initDone = false;
    bool isEndBattle = false;

private:
    ScreenWaves* GetScreen() const;
    bool AreAllGone() const { return _spawnEnemiesFinished && enemies.empty(); }  // all enemies of the wave
    void SpawnHero();
    Task<> Fight();
    Task<> SpawnEnemies();
    EnemyBridge& SpawnEnemy(int enemyId, Vector2 from, Vector2 to);
    void Announce(EnemyBridge& boss);
    void SpawnMinions(const SpawnMinionsMessage& message);
    void GruntNowAndThen(float seconds);
    void ShowFor(float seconds);
    void ShowHeroFall();
    void ShowBossFall();

    Span _waits;  // ends with the present step
    bool _spawnEnemiesFinished = false;
    int _numberEnemies = 0;  // in this wave
    int _enemiesToCome = 0;  // not spawned yet
    float _cd = 0;           // seconds since the last grunt
    float _randomPlayTime = 5;
    double _shownUntil = 0;  // end of a long animation, in real time
    double _hurriedFrom = 0;
    Tween _show;
};
