#pragma once
#include "battle/fighters/hero/player_bridge.h"
#include "battle/fighters/mode/enemy_map.h"
#include "core/assets/pool_service.h"
#include "words/campaign_types.h"
#include "words/weapon_types.h"

class ManagerModeBase;

// Spawns the objects of battles from their pools, and finds targets. To return an object, call
// PoolService::Despawn(object); for a fighter call DeSpawnCharacter().
class GameplayHelper {
public:
    // ---- spawning ----
    static ManagerModeBase& SpawnGameplayManager(GameplayMode gameplayMode);
    static PlayerBridge& SpawnHero(int heroId, Vector2 position, Object& parent);
    static CharacterBridge& SpawnEnemy(int enemyId, Vector2 position, Object& parent);
    static BaseWeapon& SpawnWeapon(int weaponId);
    // The effect ends after `timeHide` seconds; with 0 it stays.
    static Object& SpawnVfx(const std::string& nameVfx, Vector2 position, Object& parent, float timeHide);
    static void SpawnDieVfx(Vector2 position, Object& parent);

    // ---- targets ----
    // All return null if there is no target. Enemies that are dead or about to die do not count, except for
    // FindClosestEnemyToEnemy().
    static CharacterBridge* FindTarget(TargetType targetType, const EnemyMap& enemies,
                                       CharacterBridge* player);
    static CharacterBridge* GetSpellTarget(TargetType targetType);   // within the range of spells
    static CharacterBridge* GetTargetInGame(TargetType targetType);  // within the range of the hero
    static CharacterBridge* FindClosestEnemy(const EnemyMap& enemies, const CharacterBridge* player);
    static CharacterBridge* FindRandomEnemy(const EnemyMap& enemies);
    static CharacterBridge* FindHighestHpEnemy(const EnemyMap& enemies);
    static CharacterBridge* FindLowestHpEnemy(const EnemyMap& enemies);
    static CharacterBridge* FindHighestDmgEnemy(const EnemyMap& enemies);
    static CharacterBridge* FindClosestEnemyToHypnosis(const EnemyMap& enemies,
                                                       const CharacterBridge* player);
    static CharacterBridge* FindClosestEnemyToEnemy(const EnemyMap& enemies,
                                                    const CharacterBridge* currentEnemy);
    static bool IsHypnosisEnemy(const CharacterBridge& enemy);  // walks away from the fight
};
