#pragma once
#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "engine/tween.h"

class EnemyBridge;
class ScreenWaves;

// A battle of waves, as every mode fights them:
//
//   open ─→ Begin ─→ walk ─→ weapons ─→ fight ─┬─→ OnWaveWon ─→ walk …
//                                              └─→ OnHeroFallen
//
// A new mode derives from it, and stands in assets/templates/modes.json over "battle_mode", where the fields
// below get their values. It says where it is (BgName), who comes (GetDataSpawnEnemies, GetStatsEnemy), and
// what follows:
//
//   void Begin() override { ChangeWave().Forget(); }
//   Task<> ChangeWave() {
//       co_await PlayerMoveToNewWay();
//       itemGrid->PlayGame();  // hands the weapons over; who has no bag calls StartFight
//   }
//   void OnWaveWon() override { isLast ? WinBattle() : ChangeWave().Forget(); }
//   void OnHeroFallen() override { ShowModalLose(); }
//
// The waits of a step end with it: co_await Wait(seconds). So nothing goes on from a fight that is over, or
// from a walk that was skipped.
class ManagerModeWaves : public ManagerModeBase {
public:
    float timeMove = 2;          // seconds of a walk
    float timeSpawnEnemy = 1.2;  // between two enemies
    Vector2 spreadEnemy{1, 1};   // how far beside their point they come, each way
    // Runs behind the menu, in a window: without screen, spells, pets, music and speed of its own.
    bool isInWindow = false;

    Task<> OnOpenMode() override;
    void OnCloseMode() override;
    void OnEnemyDead(int instanceId, bool isDespawn) override;
    void Update(float seconds) override;
    void CheatWinWave() override;
    void CheatLoseMode() override { CheatHeroDead(); }

    // Once the result is certain nobody pauses any more, or leaves but by its window.
    bool CanPause() const { return initDone && !isEndBattle; }

    FIELDS_BEYOND(ManagerModeBase, timeMove, timeSpawnEnemy, spreadEnemy, isInWindow)

protected:
    // ---- what a mode supplies ----
    virtual bool IsOldGame() const { return false; }     // goes on where the player has left it
    virtual std::string BgName() const = 0;              // the land
    virtual std::vector<int> GetDataSpawnEnemies() = 0;  // who comes in a wave, one after the other
    virtual Stats GetStatsEnemy(int enemyId) = 0;
    virtual void OnHeroReady() {}             // what depends on him, before the screen opens
    virtual void OnScreenReady() {}           // its bag can be filled
    virtual void Begin() = 0;                 // all are there: the first step
    virtual Task<> MakeRoom() { co_return; }  // between the weapons and the first enemy
    virtual void OnEnemyGone(const EnemyBridge& enemy, bool isKilled) {}
    virtual void OnWaveWon() = 0;     // the field is clear
    virtual void OnHeroFallen() = 0;  // everybody stands still
    virtual void OnHeroRevive() {}    // his health is back, and the fight not yet over
    virtual void OnHeroDead();        // all the rest of his fall; for modes in which nobody loses

    // ---- its steps ----
    Task<> PlayerMoveToNewWay();
    void BeginPacking();
    void StartFight(const PlayGameMessage& message);  // what a bag's message does
    void ClearField();                                // the wave is over, whoever has won it
    void StandStill();                                // the battle is over, and all stay where they are
    void Decide();                                    // it is won or lost
    void GoOn() { isEndBattle = false; }  // all the same: for a revived hero, or on the next floor

    // ---- its great moments ----
    // What they decide is done and saved at once. Windows, and the way on, wait until they were seen; a tap
    // ends them.
    Task<> WhenSeen(std::function<void()> call);
    void ShowHeroRise();  // and how all who stand around him are swept away

    ::Wait Wait(double seconds) const { return Seconds(seconds, LifeOf(_waits)); }
    Task<> Await(Task<> task) const;  // somebody else's, which does not end with the step

    bool initDone = false;
    bool isEndBattle = false;

private:
    ScreenWaves* GetScreen() const;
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

    Span _waits;  // of the step that is going on
    bool _spawnEnemiesFinished = false;
    int _numberEnemies = 0;  // of this wave
    int _enemiesToCome = 0;  // that nobody has seen yet
    float _cd = 0;           // seconds since an enemy was heard
    float _randomPlayTime = 5;
    double _shownUntil = 0;  // of the real clock
    double _hurriedFrom = 0;
    Tween _show;
};
