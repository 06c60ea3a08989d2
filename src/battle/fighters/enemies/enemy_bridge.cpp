#include "battle/fighters/enemies/enemy_bridge.h"

void EnemyBridge::Initialize(int id, DeadCallback onCharacterDead, const Stats& stats,
                             ReviveCallback onCharacterRevive) {
    TypeEnemyCheck = typeEnemy;
    CharacterBridge::Initialize(id, std::move(onCharacterDead), stats, std::move(onCharacterRevive));
}

void EnemyBridge::OnSetTarget(CharacterBridge*) { WalkToTarget(); }

void EnemyBridge::WalkToTarget() {
    Actions().movement = Target ? (Target->Place() - Place()).Normalized() : Vector2();
}

void EnemyBehaviour::Initialize(::CharacterBridge& characterBridge) {
    CharacterBehaviour::Initialize(characterBridge);
    _attackRange = characterBridge.CharacterStatsBridge->GetStat(StatType::attack_range);
}

void EnemyBehaviour::Update(float) {
    if (CharacterBridge && CharacterBridge->Target) CheckCanAttack();
}

void EnemyBehaviour::CheckCanAttack() {
    CharacterActions& actions = CharacterBridge->Actions();
    bool isNear = Distance(CharacterBridge->Place(), CharacterBridge->Target->Place()) <= _attackRange;
    if (isNear || !actions.canAttack) {
        actions.canAttack = isNear;
        return;
    }
    actions.canAttack = false;
    actions.isAttack = false;
    CharacterBridge->CharacterStateController->EnqueueTransition(CharacterStateType::Idle);
    static_cast<EnemyBridge*>(CharacterBridge)->WalkToTarget();
}
