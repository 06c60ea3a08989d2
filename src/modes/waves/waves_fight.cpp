#include "base/random.h"
#include "battle/fighters/enemies/enemy_behaviour.h"
#include "battle/fighters/mode/battle_world.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "core/sound/audio_utils.h"
#include "modes/speed/x2_speed_service.h"
#include "modes/waves/manager_mode_waves.h"
#include "modes/waves/screen_waves.h"
#include "windows/service/ui_service.h"

void ManagerModeWaves::StartFight(const PlayGameMessage& message) {
    if (!CanPause()) return;
    step = BattleStep::Moving;
    _spawnEnemiesFinished = false;
    _cd = 0;
    Player->CharacterStatsBridge->SetAttackSpeedAnim(static_cast<float>(message.weapons.size()));
    Player->ResetDefense();
    weaponManager.HandleOnFight(message);
    ForEachCompanion(&BattleCompanion::HandleOnFight);
    Fight().Forget();
}

Task<> ManagerModeWaves::Fight() {
    co_await MakeRoom();
    step = BattleStep::Fighting;
    if (!isInWindow) PlayerService::X2SpeedService().ResumeGamePlay();
    co_await SpawnEnemies();
}

// ---- enemies ----

Task<> ManagerModeWaves::SpawnEnemies() {
    std::vector<int> ids = GetDataSpawnEnemies();
    _numberEnemies = _enemiesToCome = static_cast<int>(ids.size());
    for (size_t index = 0; index < ids.size(); ++index) {
        if (index > 0) co_await Wait(timeSpawnEnemy);
        --_enemiesToCome;
        Guarded([&] {
            EnemyBridge& enemy = SpawnEnemy(ids[index], spreadEnemy * -1, spreadEnemy);
            if (enemy.IsBoss()) Announce(enemy);
        });
    }
    _spawnEnemiesFinished = true;
}

void ManagerModeWaves::Announce(EnemyBridge& boss) {
    static_cast<EnemyBossBehaviour*>(boss.CharacterBehaviour)->JumpIn(bossLandingPoint->WorldPosition());
    if (isInWindow || !UIService::Exists(ActivityType::activity_boss_fight)) return;
    UIService::OpenActivity(ActivityType::activity_boss_fight, Args(boss.Id)).Forget();
}

// Places the enemy at random between `from` and `to`, which are relative to the enemies' spawn point.
EnemyBridge& ManagerModeWaves::SpawnEnemy(int enemyId, Vector2 from, Vector2 to) {
    Random& random = Single<Random>();
    Vector2 beside{random.Range(from.x, to.x), random.Range(from.y, to.y)};
    return static_cast<EnemyBridge&>(
        AddEnemy(enemyId, enemySpawnPoint->WorldPosition() + beside, GetStatsEnemy(enemyId)));
}

// Minions appear in front of their boss.
void ManagerModeWaves::SpawnMinions(const SpawnMinionsMessage& message) {
    constexpr float share = 3;
    float way = std::abs(enemySpawnPoint->Position().x) + std::abs(heroSpawnPoint->Position().x);
    for (int enemyId : message.minionsSpawn) {
        if (step != BattleStep::Fighting || Player->CharacterStatsBridge->IsDead()) return;
        Guarded([&] {
            EnemyBridge& minion = SpawnEnemy(enemyId, {-way / share, -BattleWorld::LANE_SPREAD},
                                             {0, -BattleWorld::LANE_SPREAD / 2});
            minion.TypeEnemyCheck = TypeEnemy::NORMAL;
            GameplayHelper::SpawnDieVfx(minion.Place(), *enemyTransParent);
        });
    }
}

// ---- frame by frame ----

void ManagerModeWaves::Update(float seconds) {
    if (step != BattleStep::Fighting || isEndBattle) return;
    UpdateFight();
    GruntNowAndThen(seconds);
    if (!AreAllGone() || Player->CharacterStatsBridge->IsDead()) return;
    ClearField();
    OnWaveWon();
}

void ManagerModeWaves::GruntNowAndThen(float seconds) {
    constexpr float shortest = 5, longest = 7;
    constexpr std::array grunts = {AudioClipName::enemy_grunt_1, AudioClipName::enemy_grunt_2,
                                   AudioClipName::enemy_grunt_3};
    if (Player->CharacterStatsBridge->IsDead()) return;
    _cd += seconds;
    if (_cd < _randomPlayTime) return;
    Random& random = Single<LooksRandom>();
    _randomPlayTime = random.Range(shortest, longest);
    _cd = 0;
    AudioUtils::PlaySound(grunts[static_cast<size_t>(random.Range(0, static_cast<int>(grunts.size())))])
        .Forget();
}

// ---- the end of an enemy ----

void ManagerModeWaves::OnEnemyDead(int instanceId, bool isDespawn) {
    auto* enemy = static_cast<EnemyBridge*>(RemoveEnemy(instanceId));
    if (!enemy) return;
    bool isKilled = !GameplayHelper::IsHypnosisEnemy(*enemy);
    // An exploration fights without the player: its enemies do not count for quests, nor for the bonuses that
    // heal the hero after some kills.
    if (gameplayMode != GameplayMode::explore)
        WorldMessenger::Pub(EnemyDieMessage{enemy->typeEnemy, isKilled});
    if (ScreenWaves* screen = GetScreen()) {
        auto left = static_cast<float>(static_cast<int>(enemies.size()) + _enemiesToCome);
        screen->SetProgressWin(1 - left / static_cast<float>(std::max(_numberEnemies, 1)));
    }
    if (isKilled && enemy->IsBoss()) ShowBossFall();
    OnEnemyGone(*enemy, isKilled);
    if (isDespawn) enemy->DeSpawnCharacter();
}
