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

// A battle that is open: the field with hero and enemies, and the rules of its mode. GameplayModeController
// makes one from the template "gameplay_mode_{mode}" and destroys it at the end.
//
// Weapons, shots, spells and pets reach the field through instance(), and must expect none.
class ManagerModeBase : public Component {
public:
    static ManagerModeBase* instance();  // the newest one; null outside of battles
    // Whether hero and effects should go on.
    static bool IsFightRunning();
    BattleStep Step() const { return step; }

    ::GameplayMode gameplayMode = ::GameplayMode::campaign;
    float timeDelay = 1.5f;         // between loading and the first step
    bool canFreezeWeapons = false;  // by enemies who shoot ice
    bool canHypnosis = false;       // what some pets do

    // ---- who is on the field ----
    Handle<PlayerBridge> Player;
    EnemyMap enemies;               // all who live
    EnemyMap enemiesInAttackRange;  // of the hero: the targets of his weapons
    EnemyMap enemiesInSpellRange;
    EnemyMap enemiesHypnosis;  // who walk away from the fight
    ::WeaponEffectManager WeaponEffectManager;
    ::WeaponManager weaponManager;
    BattleCompanions::List companions;  // spells and pets

    // ---- the place ----
    Part<Object> heroSpawnPoint;  // also the hero's parent
    Part<Object> enemySpawnPoint;
    Part<Object> bossLandingPoint;  // where a boss comes down who jumps in
    Part<Object> enemyTransParent;  // of the enemies and of all that stays behind when the hero walks on
    Part<Object> posEnemyHypnosisMove;
    Part<MapManager> mapManager;

    // ---- its screen ----
    Handle<Object> uiScreenMode;
    Handle<::BossHealthBar> BossHealthBar;

    // ---- what a mode supplies ----
    virtual Task<> OnOpenMode() = 0;  // loads the battle and starts its first step
    virtual void OnCloseMode() {}     // clears the field; the object is destroyed next
    // An enemy leaves the fight; he goes back to his pool unless he still has a way to go.
    virtual void OnEnemyDead(int instanceId, bool isDespawn) = 0;
    virtual void ShowModalWin() {}
    virtual void ShowModalLose() {}
    // For developers.
    virtual void CheatWinMode() = 0;
    virtual void CheatLoseMode() = 0;
    virtual void CheatWinWave() = 0;
    virtual void CheatHeroDead();

    // ---- what modes have in common ----
    // The hero takes his place. The calls come when he dies, and when he is up again.
    void SpawnPlayer(int heroId, const Stats& stats, std::function<void()> onHeroDead = {},
                     std::function<void()> onHeroRevive = {});
    // An enemy joins the fight: he walks up to the hero, and OnEnemyDead comes when he dies.
    CharacterBridge& AddEnemy(int enemyId, Vector2 position, const Stats& stats);
    // He is in the fight no longer; null when he was not in it.
    CharacterBridge* RemoveEnemy(int instanceId);
    // Where that is possible: the closest one but for bosses counts as defeated, and walks away.
    void HypnosisEnemy();
    void ClearAllEnemies();  // back to their pools
    void StopAllEnemies();
    void ActiveActionAllEnemies();

    // Once a frame while something goes on: who is within reach, and what the hero does about it.
    void UpdateFight();
    void StopAttack();  // the hero's turn ends

    // Both end with Cancelled when the mode was closed meanwhile.
    Task<> OpenScreen();  // the one that belongs to the mode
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
    BattleStep step = BattleStep::Moving;  // only the mode itself says what goes on

private:
    void UpdateRange(EnemyMap& inRange, float range) const;
    void HeroDoAttack();

    Part<Camera> _camera;
    bool _isAttacking = false;
};
