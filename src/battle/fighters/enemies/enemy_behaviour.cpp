#include "battle/fighters/enemies/enemy_behaviour.h"

#include "base/messenger.h"
#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/mode/battle_moments.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "core/sound/audio_utils.h"
#include "engine/tables.h"
#include "words/feature_calls.h"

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

// An enemy that cannot walk arrives at once.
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
    int variant = Single<FeatureCalls>().GetGamePlayConfig();
    _configBoss = Single<Tables>().Load<EnemyConfigData>().GetEnemyBossConfig(variant, characterBridge.Id);
    _timeCountSpawn = _configBoss.timeToCallMinions;
    _fought = 0;
    _attackRange = characterBridge.CharacterStatsBridge->GetStat(StatType::attack_range);
}

void EnemyBossBehaviour::JumpIn(Vector2 landing) {
    constexpr float jump = 0.45f, roaring = 0.75f, arrived = 1.15f;
    Handle<::CharacterBridge> target = CharacterBridge->Target;
    Object& boss = CharacterBridge->GetObject();
    CharacterBridge->SetTarget({});
    CharacterBridge->CharacterDamageBridge->isImmortal = true;
    CharacterBridge->CharacterSkeletonBridge->PlayAnim("jump_in", false, 1);  // has the height of the jump
    TweenMove(boss, boss.Parent()->World().Inverse().Apply(landing), jump)
        .SetEase(Ease::linear)
        .OnComplete([this] { Land(); });
    Single<Delays>().After(*this, roaring, [this] { Roar(); });
    Single<Delays>().After(*this, arrived, [this, target] {
        CharacterBridge->CharacterDamageBridge->isImmortal = false;
        CharacterBridge->SetTarget(target);
    });
}

void EnemyBossBehaviour::Land() const {
    constexpr float pixels = 12, hop = 50, seconds = 1;
    GameplayHelper::SpawnVfx("boss_landing", CharacterBridge->Place(), *CharacterBridge->GetObject().Parent(),
                             seconds);
    BattleMoments::Shake(pixels);
    BattleMoments::Hop(hop, 1);
    AudioUtils::PlaySound(AudioClipName::big_hit).Forget();
}

void EnemyBossBehaviour::Roar() const {
    constexpr float seconds = 1;
    GameplayHelper::SpawnVfx("boss_roar", CharacterBridge->shootPosition->WorldPosition(),
                             *CharacterBridge->GetObject().Parent(), seconds);
    AudioUtils::PlaySound(AudioClipName::enemy_grunt_3).Forget();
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
    constexpr float patience = 120;
    if (CharacterBridge->Target->CharacterStatsBridge->IsDead()) return;
    _fought += seconds;
    _timeCountSpawn -= seconds;
    if (_timeCountSpawn > 0) return;
    _timeCountSpawn += std::max(_configBoss.timeToCallMinions, 1.0f);
    WorldMessenger::Pub(SpawnMinionsMessage{_configBoss.GetListEnemies()});
    if (_fought >= patience) LoseTemper();
}

void EnemyBossBehaviour::LoseTemper() {
    constexpr float more = 0.5f;  // share of the attack that it started with
    CharacterBridge->CharacterStatsBridge->OnStatEffectBuff(
        EffectData::Lasting(StatType::attack, more, CalculationType::multiply_add), true);
    Roar();
}
