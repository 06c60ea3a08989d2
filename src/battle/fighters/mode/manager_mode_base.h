#pragma once
#include "base/messenger.h"
#include "battle/fighters/arms/weapon_effect_manager.h"
#include "battle/fighters/arms/weapon_manager.h"
#include "battle/fighters/hero/player_bridge.h"
#include "battle/fighters/mode/battle_companion.h"
#include "battle/fighters/mode/enemy_map.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "battle/fighters/mode/map_manager.h"

class BossHealthBar;

// An open battle: the field with the hero and the enemies, and the rules of its mode. GameplayModeController
// creates it from the template "gameplay_mode_{mode}" and destroys it at the end.
//
// Weapons, shots, spells and pets find the field through instance(), which may be null.
class ManagerModeBase : public Component {
public:
    static ManagerModeBase* instance();  // the newest one; null outside of battles
    // True while the hero and the effects should act. Also true if no battle is open.
    static bool IsFightRunning();
    // False before a fight and after its last enemy: what hits the hero then must not kill.
    virtual bool CanHeroDie() const { return step == BattleStep::Fighting; }
    BattleStep Step() const { return step; }

    ::GameplayMode gameplayMode = ::GameplayMode::campaign;
    float timeDelay = 1.5f;         // seconds between loading and the first step
    bool canFreezeWeapons = false;  // by enemies that shoot ice
    bool canHypnosis = false;       // some pets can send enemies away

    // ---- the hero, enemies and weapons on the field ----
    Handle<PlayerBridge> Player;
    EnemyMap enemies;               // all that are alive
    EnemyMap enemiesInAttackRange;  // within reach of the hero's weapons
    EnemyMap enemiesInSpellRange;
    EnemyMap enemiesHypnosis;  // on their way out of the fight
    ::WeaponEffectManager WeaponEffectManager;
    ::WeaponManager weaponManager;
    BattleCompanions::List companions;  // spells and pets

    // ---- the place ----
    Part<Object> heroSpawnPoint;  // also the hero's parent
    Part<Object> enemySpawnPoint;
    Part<Object> bossLandingPoint;  // where a boss lands when it jumps in
    Part<Object> enemyTransParent;  // parent of the enemies and of all that the hero leaves behind
    Part<Object> posEnemyHypnosisMove;
    Part<MapManager> mapManager;

    // ---- its screen ----
    Handle<Object> uiScreenMode;
    Handle<::BossHealthBar> BossHealthBar;

    // ---- what a mode supplies ----
    virtual Task<> OnOpenMode() = 0;  // loads the battle and starts its first step
    virtual void OnCloseMode() {}     // clears the field; the object is destroyed next
    // An enemy leaves the fight. `isDespawn` is false if it is still walking away; otherwise it returns to
    // its pool.
    virtual void OnEnemyDead(int instanceId, bool isDespawn) = 0;
    virtual void ShowModalWin() {}
    virtual void ShowModalLose() {}
    // For the developer panel.
    virtual void CheatWinMode() = 0;
    virtual void CheatLoseMode() = 0;
    virtual void CheatWinWave() = 0;
    virtual void CheatHeroDead();

    // ---- what modes have in common ----
    // Places the hero. The callbacks report the hero's death and revival.
    void SpawnPlayer(int heroId, const Stats& stats, std::function<void()> onHeroDead = {},
                     std::function<void()> onHeroRevive = {});
    // Adds an enemy to the fight. It walks up to the hero, and OnEnemyDead() is called when it dies.
    CharacterBridge& AddEnemy(int enemyId, Vector2 position, const Stats& stats);
    // Removes an enemy from the fight, but not from the field. Returns null if it was not in the fight.
    CharacterBridge* RemoveEnemy(int instanceId);
    // Sends the closest enemy away that is not a boss; it counts as defeated. Does nothing if `canHypnosis`
    // is false.
    void HypnosisEnemy();
    void ClearAllEnemies();  // back to their pools
    void StopAllEnemies();
    void ActiveActionAllEnemies();

    // Call it once a frame during a fight: finds the enemies within reach and lets the hero attack.
    void UpdateFight();
    void StopAttack();  // the hero's turn ends

    // Both throw Cancelled if the mode was closed meanwhile.
    Task<> OpenScreen();  // the screen of the mode
    Task<> InitializeCompanions();
    void CloseScreen();
    template <class Call>  // ForEachCompanion(&BattleCompanion::Stop)
    void ForEachCompanion(Call call) {
        for (const auto& companion : companions) Guarded([&] { std::invoke(call, *companion); });
    }

    void Created() override;

    FIELDS(gameplayMode, timeDelay, canFreezeWeapons, canHypnosis, heroSpawnPoint, enemySpawnPoint,
           bossLandingPoint, enemyTransParent, posEnemyHypnosisMove, mapManager, _camera)

protected:
    BattleStep step = BattleStep::Moving;  // only the mode itself changes it

private:
    void UpdateRange(EnemyMap& inRange, float range) const;
    void HeroDoAttack();

    Part<Camera> _camera;
    bool _isAttacking = false;
};
