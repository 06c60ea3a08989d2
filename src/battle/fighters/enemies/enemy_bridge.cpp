#include "battle/fighters/enemies/enemy_bridge.h"

#include "battle/fighters/enemies/fallen_enemy.h"
#include "battle/fighters/mode/battle_world.h"

void EnemyBridge::Initialize(int id, DeadCallback onCharacterDead, const Stats& stats,
                             ReviveCallback onCharacterRevive) {
    TypeEnemyCheck = typeEnemy;
    GetBody()->velocity = {};  // the enemy may have left while it was walking
    CharacterBridge::Initialize(id, std::move(onCharacterDead), stats, std::move(onCharacterRevive));
}

void EnemyBridge::OnSetTarget(CharacterBridge*) { WalkToTarget(); }

void EnemyBridge::WalkToTarget() {
    Actions().movement = {};
    if (!Target) return;
    Vector2 way = Target->Place() - Place();
    way.y += std::clamp(-way.y, -BattleWorld::LANE_SPREAD, BattleWorld::LANE_SPREAD);
    Actions().movement = way.Normalized();
}

void FlyEnemy::OnCountered() {
    if (IsReportedDead()) return;
    FallenEnemy::Spawn(*this);
    OnCharacterDead(true);
}

void EnemyArmor::Initialize(::CharacterBridge& characterBridge) {
    CharacterDamageBridge::Initialize(characterBridge);
    shieldFx->SetActive(true);
    _hasArmor = true;
}

bool EnemyArmor::TakeDamage(const DamageTransfer& damageTransfer) {
    if (!_hasArmor) return CharacterDamageBridge::TakeDamage(damageTransfer);
    if (!CanDealDamage(damageTransfer)) return false;
    shieldFx->SetActive(false);
    _hasArmor = false;
    return true;
}
