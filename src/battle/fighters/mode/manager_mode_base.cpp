#include "battle/fighters/mode/manager_mode_base.h"

#include "battle/fighters/enemies/boss_health_bar.h"
#include "battle/fighters/enemies/enemy_behaviour.h"
#include "battle/fighters/enemies/hypnosis_effect.h"
#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/mode/battle_world.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "core/assets/path_constants.h"
#include "ui/camera_helper.h"
#include "words/feature_calls.h"

namespace {

struct NewestMode {
    Handle<ManagerModeBase> mode;
};

}

ManagerModeBase* ManagerModeBase::instance() { return Single<NewestMode>().mode.Get(); }

bool ManagerModeBase::IsFightRunning() {
    const ManagerModeBase* mode = instance();
    return !mode || mode->step == BattleStep::Fighting;
}

void ManagerModeBase::Created() {
    Single<NewestMode>().mode = this;
    CameraHelper::UpdateCamera(_camera.Get());
    WorldMessenger::Listen<GameplayScope, FreezeWeaponMessage>(*this, [this] {
        if (canFreezeWeapons) weaponManager.FreezeWeapon();
    });
}

void ManagerModeBase::CheatHeroDead() {
    if (Player) Player->CharacterStatsBridge->SetHealthToDeath();
}

// ---- the screen ----

Task<> ManagerModeBase::OpenScreen() {
    LifeHandle life = Life();
    Object* screen = co_await Single<FeatureCalls>().OpenBattleScreen(gameplayMode);
    if (!life.Exists()) {
        if (screen) Single<FeatureCalls>().CloseBattleScreen();
        throw Cancelled();
    }
    uiScreenMode = screen;
    if (screen) BossHealthBar = screen->FindInChildren<::BossHealthBar>();
}

Task<> ManagerModeBase::InitializeCompanions() {
    LifeHandle life = Life();
    companions = Single<BattleCompanions>().Make();
    BattleCompanions::List kept = companions;  // keeps them alive until all are initialized
    for (const auto& companion : kept) {
        co_await companion->Initialize(*Player);
        if (!life.Exists()) throw Cancelled();
    }
}

void ManagerModeBase::CloseScreen() {
    if (uiScreenMode) Single<FeatureCalls>().CloseBattleScreen();
    uiScreenMode = nullptr;
    BossHealthBar = nullptr;
}

// ---- hero and enemies ----

void ManagerModeBase::SpawnPlayer(int heroId, const Stats& stats, std::function<void()> onHeroDead,
                                  std::function<void()> onHeroRevive) {
    Player = GameplayHelper::SpawnHero(heroId, heroSpawnPoint->WorldPosition(), *heroSpawnPoint);
    Player->Initialize(
        heroId,
        [onDead = std::move(onHeroDead)](int, bool) {
            if (onDead) onDead();
        },
        stats, std::move(onHeroRevive));
}

CharacterBridge& ManagerModeBase::AddEnemy(int enemyId, Vector2 position, const Stats& stats) {
    CharacterBridge& enemy = GameplayHelper::SpawnEnemy(enemyId, position, *enemyTransParent);
    enemy.Initialize(
        enemyId, [this](int instanceId, bool isDespawn) { OnEnemyDead(instanceId, isDespawn); }, stats);
    enemy.CharacterStatsBridge->SetAttackSpeedAnim(stats.GetStat(StatType::attack_speed));
    enemy.SetTarget(Player.Get());
    enemies.Add(enemy.GetObject().InstanceId(), &enemy);
    return enemy;
}

CharacterBridge* ManagerModeBase::RemoveEnemy(int instanceId) {
    CharacterBridge* const* found = enemies.Find(instanceId);
    if (!found) return nullptr;
    CharacterBridge* enemy = *found;
    for (EnemyMap* map : {&enemies, &enemiesInAttackRange, &enemiesInSpellRange}) map->Remove(instanceId);
    return enemy;
}

void ManagerModeBase::HypnosisEnemy() {
    if (!canHypnosis) return;
    CharacterBridge* enemy = GameplayHelper::FindClosestEnemyToHypnosis(enemies, Player.Get());
    if (!enemy) return;
    int id = enemy->GetObject().InstanceId();
    static_cast<EnemyBehaviour*>(enemy->CharacterBehaviour)
        ->HypnosisEnemy(posEnemyHypnosisMove->WorldPosition(), [this, id](CharacterBridge& gone) {
            enemiesHypnosis.Remove(id);
            gone.DeSpawnCharacter();
        });
    enemy->CharacterDamageBridge->isImmortal = true;
    enemy->CharacterEffectBridge->RemoveAllEffectWeapon();
    enemiesHypnosis.Add(id, enemy);
    PoolService::Spawn<HypnosisEffect>(PoolType::EFFECT, std::string(PathConstants::HYPNOSIS_EFFECT),
                                       enemy->Place(), *enemyTransParent)
        .Initialize(*enemy);
    OnEnemyDead(id, false);
}

void ManagerModeBase::ClearAllEnemies() {
    for (EnemyMap* map : {&enemies, &enemiesHypnosis}) {
        for (const auto& [id, enemy] : std::exchange(*map, {})) enemy->DeSpawnCharacter();
    }
    enemiesInAttackRange.clear();
    enemiesInSpellRange.clear();
}

void ManagerModeBase::StopAllEnemies() {
    for (const auto& [id, enemy] : enemies) enemy->StopAction();
}

void ManagerModeBase::ActiveActionAllEnemies() {
    for (const auto& [id, enemy] : enemies) enemy->ResumeAction();
}

// ---- a frame of a fight ----

void ManagerModeBase::UpdateFight() {
    UpdateRange(enemiesInAttackRange, Player->CharacterStatsBridge->GetStat(StatType::attack_range));
    for (const auto& companion : companions) {
        if (float range = companion->GetSpellRange(); range > 0) UpdateRange(enemiesInSpellRange, range);
    }
    HeroDoAttack();
}

// Enemies that are underground, and bosses that are still arriving, do not come within reach.
void ManagerModeBase::UpdateRange(EnemyMap& inRange, float range) const {
    for (const auto& [id, enemy] : enemies) {
        if (Distance(enemy->Place(), Player->Place()) > range) {
            inRange.Remove(id);
        } else if (!enemy->IsDig() && !enemy->CharacterDamageBridge->isImmortal) {
            inRange.Add(id, enemy);
        }
    }
}

void ManagerModeBase::HeroDoAttack() {
    if (_isAttacking || Player->CharacterStatsBridge->IsDead()) return;
    std::vector<BaseWeapon*> ready = weaponManager.GetWeaponReady();
    if (ready.empty()) return;
    _isAttacking = true;
    Player->OnUseAttackWeapons(std::move(ready), [this] { _isAttacking = false; });
}

void ManagerModeBase::StopAttack() {
    if (Player) Player->StopAttack();
    _isAttacking = false;
}
