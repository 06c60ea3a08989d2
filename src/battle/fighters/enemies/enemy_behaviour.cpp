#include "battle/fighters/enemies/enemy_behaviour.h"

#include "base/messenger.h"
#include "battle/fighters/mode/battle_messages.h"
#include "engine/tables.h"

// ---- common enemies ----

void EnemyBehaviour::Initialize(::CharacterBridge& characterBridge) {
    CharacterBehaviour::Initialize(characterBridge);
    _moveToTarget.Kill();
    _isHypnosis = false;
    _attackRange = characterBridge.CharacterStatsBridge->GetStat(StatType::attack_range);
}

void EnemyBehaviour::Update(float) {
    if (CharacterBridge && CharacterBridge->Target && !_isHypnosis) CheckCanAttack();
}

void EnemyBehaviour::CheckCanAttack() {
    CharacterActions& actions = CharacterBridge->Actions();
    bool isNear = Distance(CharacterBridge->Place(), CharacterBridge->Target->Place()) <= _attackRange;
    if (isNear) {
        actions.canAttack = true;
        return;
    }
    CharacterStateController& controller = *CharacterBridge->CharacterStateController;
    const CharacterState* state = controller.CurrentState();
    bool isJumping = state && state->CharacterStateType() == CharacterStateType::Jump_Back;
    if (!actions.canAttack || isJumping) return;
    actions.canAttack = false;
    actions.isAttack = false;
    controller.EnqueueTransition(CharacterStateType::Idle);
    static_cast<EnemyBridge*>(CharacterBridge)->WalkToTarget();
}

// Somebody who cannot walk is there at once.
void EnemyBehaviour::HypnosisEnemy(Vector2 posMoveEnd, std::function<void(::CharacterBridge&)> onDone) {
    _isHypnosis = true;
    CharacterBridge->SetTarget({});
    float speed = CharacterBridge->CharacterStatsBridge->GetStat(StatType::move_speed);
    CharacterBridge->CharacterStatsBridge->ChangeSpeed(1);
    CharacterActions& actions = CharacterBridge->Actions();
    actions.canAttack = false;
    actions.isAttack = false;
    Vector2 way = posMoveEnd - CharacterBridge->Place();
    actions.movement = way.Normalized();
    CharacterBridge->CharacterStateController->EnqueueTransition(CharacterStateType::Idle);
    CharacterBridge->CharacterSkeletonBridge->SetFlipX(true);
    float seconds = speed > 0 ? way.Length() / speed : 0;
    _moveToTarget.Kill();
    _moveToTarget = TweenMoveWorld(CharacterBridge->GetObject(), posMoveEnd, seconds)
                        .SetEase(Ease::linear)
                        .OnComplete([this, call = std::move(onDone)] {
                            if (call) call(*CharacterBridge);
                        });
}

// ---- bosses ----

void EnemyBossBehaviour::Initialize(::CharacterBridge& characterBridge) {
    CharacterBehaviour::Initialize(characterBridge);
    _configBoss = Single<Tables>().Load<EnemyConfigData>().GetEnemyBossConfig(0, characterBridge.Id);
    _timeCountSpawn = _configBoss.timeToCallMinions;
    _attackRange = characterBridge.CharacterStatsBridge->GetStat(StatType::attack_range);
}

void EnemyBossBehaviour::JumpIn(Vector2 landing) {
    constexpr float height = 3.6f, jump = 0.45f, arrived = 1.15f;
    Handle<::CharacterBridge> target = CharacterBridge->Target;
    Object& boss = CharacterBridge->GetObject();
    CharacterBridge->SetTarget({});
    CharacterBridge->CharacterDamageBridge->isImmortal = true;
    TweenJump(boss, boss.Parent()->World().Inverse().Apply(landing), height, 1, jump);
    Single<Delays>().After(*this, arrived, [this, target] {
        CharacterBridge->CharacterDamageBridge->isImmortal = false;
        CharacterBridge->SetTarget(target);
    });
}

void EnemyBossBehaviour::Update(float seconds) {
    if (!CharacterBridge || !CharacterBridge->Target || CharacterBridge->CharacterStatsBridge->IsDead())
        return;
    CheckCanAttack();
    CheckCanSpawnMinions(seconds);
}

void EnemyBossBehaviour::CheckCanAttack() {
    bool isNear = Distance(CharacterBridge->Place(), CharacterBridge->Target->Place()) <= _attackRange;
    if (isNear) CharacterBridge->Actions().canAttack = true;
}

void EnemyBossBehaviour::CheckCanSpawnMinions(float seconds) {
    if (CharacterBridge->Target->CharacterStatsBridge->IsDead()) return;
    _timeCountSpawn -= seconds;
    if (_timeCountSpawn > 0) return;
    _timeCountSpawn += std::max(_configBoss.timeToCallMinions, 1.0f);
    WorldMessenger::Pub(SpawnMinionsMessage{_configBoss.GetListEnemies()});
}
