#include "battle/fighters/actor/dame_text.h"
#include "battle/fighters/arms/damage_zones.h"
#include "battle/fighters/arms/weapon_effect.h"
#include "battle/fighters/enemies/enemy_behaviour.h"
#include "battle/fighters/enemies/enemy_boss_stats_bridge.h"
#include "battle/fighters/enemies/enemy_states.h"
#include "battle/fighters/enemies/explosion_blast.h"
#include "battle/fighters/enemies/fallen_enemy.h"
#include "battle/fighters/enemies/hypnosis_effect.h"
#include "battle/fighters/health_fill.h"
#include "battle/fighters/hero/player_bridge.h"
#include "battle/fighters/hero/player_damage_bridge.h"
#include "battle/fighters/hero/player_states.h"
#include "battle/fighters/mode/battle_moments.h"
#include "battle/fighters/mode/battle_world.h"
#include "battle/fighters/mode/map_manager.h"
#include "battle/fighters/shots/enemy_bullet.h"
#include "battle/fighters/shots/player_bullet.h"
#include "battle/weapons/trail.h"

void RegisterBattle() {
    Single<TriggerLayers>().Register({"hero", "enemy", "shot"});
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<CharacterStatsBridge, CharacterDamageBridge, CharacterSkeletonBridge,
                   CharacterBuffSpecialStatsBridge, CharacterEffectBridge, CharacterStateController,
                   DamageDetector, IdleState, MovingState, FreezeState>();
    types.Register<PlayerBridge, PlayerDamageBridge, PlayerBehaviour, PlayerAttackState, PlayerDieState>();
    types.Register<EnemyBridge, FlyEnemy, TunnelerEnemy, EnemyArmor, EnemyBehaviour, EnemyBossBehaviour,
                   EnemyBossStatsBridge, BossHealthBar, FallenEnemy, FallenBoss>();
    types.Register<EnemyMoveState, EnemyDigState, EnemyMeleeAttackState, EnemyRangeAttackState,
                   EnemyBomberAttackState, EnemyHermitAttackState, EnemyHermitJumpBackState, EnemyDieState,
                   EnemyKingDieState, EnemySkeletonDieState, EnemySkullState, ExplosionBlast,
                   HypnosisEffect>();
    types.Register<BaseWeapon, FreezeEffect, SlowEffect, PoisonEffect, WeaponBlast, DameEffectAoe,
                   SkillCounterAttack>();
    types.Register<BulletCurveComponent, BulletLinearComponent, PlayerAttackBullet, PlayerBuffBullet,
                   EnemyBullet, EnemyFreezeBullet>();
    types.Register<BattleView, BattleMoments, MapManager, StageView, StageLayer>();
    types.Register<HealthFill, CharacterHeathBar, DameText, Trail>();
}
