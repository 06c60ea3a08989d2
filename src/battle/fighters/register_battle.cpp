#include "battle/fighters/actor/dame_text.h"
#include "battle/fighters/arms/damage_zones.h"
#include "battle/fighters/arms/weapon_effect.h"
#include "battle/fighters/enemies/boss_health_bar.h"
#include "battle/fighters/enemies/enemy_bridge.h"
#include "battle/fighters/enemies/enemy_states.h"
#include "battle/fighters/health_fill.h"
#include "battle/fighters/hero/player_bridge.h"
#include "battle/fighters/hero/player_damage_bridge.h"
#include "battle/fighters/hero/player_states.h"
#include "battle/fighters/mode/map_manager.h"
#include "battle/fighters/shots/enemy_bullet.h"
#include "battle/fighters/shots/player_bullet.h"
#include "battle/weapons/trail.h"

void RegisterBattle() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<CharacterStatsBridge, CharacterDamageBridge, CharacterSkeletonBridge,
                   CharacterBuffSpecialStatsBridge, CharacterEffectBridge, CharacterStateController,
                   DamageDetector, IdleState, MovingState, FreezeState>();
    types.Register<PlayerBridge, PlayerDamageBridge, PlayerBehaviour, PlayerAttackState, PlayerDieState>();
    types.Register<EnemyBridge, EnemyBehaviour, EnemyMoveState, EnemyMeleeAttackState, EnemyDieState,
                   BossHealthBar>();
    types.Register<BaseWeapon, FreezeEffect, SlowEffect, PoisonEffect, WeaponBlast, DameEffectAoe,
                   SkillCounterAttack>();
    types.Register<BulletCurveComponent, BulletLinearComponent, PlayerAttackBullet, PlayerBuffBullet,
                   EnemyBullet, EnemyFreezeBullet>();
    types.Register<MapManager, StageView, StageLayer>();
    types.Register<HealthFill, CharacterHeathBar, DameText, Trail>();
}
