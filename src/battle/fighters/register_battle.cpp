#include "battle/fighters/arms/base_weapon.h"
#include "battle/fighters/enemies/boss_health_bar.h"
#include "battle/fighters/enemies/enemy_bridge.h"
#include "battle/fighters/enemies/enemy_states.h"
#include "battle/fighters/health_fill.h"
#include "battle/fighters/hero/player_bridge.h"
#include "battle/fighters/hero/player_states.h"
#include "battle/fighters/mode/map_manager.h"
#include "battle/fighters/shots/player_bullet.h"
#include "battle/weapons/trail.h"

void RegisterBattle() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<CharacterStatsBridge, CharacterDamageBridge, CharacterSkeletonBridge,
                   CharacterStateController, DamageDetector, IdleState, MovingState>();
    types.Register<PlayerBridge, PlayerBehaviour, PlayerAttackState, PlayerDieState>();
    types.Register<EnemyBridge, EnemyBehaviour, EnemyMoveState, EnemyMeleeAttackState, EnemyDieState,
                   BossHealthBar>();
    types.Register<BaseWeapon, BulletCurveComponent, PlayerAttackBullet>();
    types.Register<MapManager, StageView, StageLayer>();
    types.Register<HealthFill, Trail>();
}
