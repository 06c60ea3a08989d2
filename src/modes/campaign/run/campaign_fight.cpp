#include "base/random.h"
#include "battle/fighters/enemies/enemy_behaviour.h"
#include "battle/fighters/enemy_config_data.h"
#include "battle/fighters/mode/battle_world.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "core/sound/audio_utils.h"
#include "engine/tables.h"
#include "modes/campaign/run/booster_service.h"
#include "modes/campaign/run/manager_mode_campaign.h"
#include "modes/campaign/screen/screen_campaign.h"
#include "ui/camera_helper.h"
#include "windows/service/ui_service.h"
#include "words/game_play_constant.h"

void ManagerModeCampaign::OnStartFight(const PlayGameMessage& message) {
    _spawnEnemiesFinished = false;
    _isWinWave = false;
    Player->CharacterStatsBridge->SetAttackSpeedAnim(static_cast<float>(message.weapons.size()));
    Player->ResetDefense();
    weaponManager.HandleOnFight(message);
    ForEachCompanion(&BattleCompanion::HandleOnFight);
    constexpr float pause = 0.7f, slide = 0.7f;
    Single<Delays>().After(*this, pause, [this] {
        mapManager->SlideTo(true, slide).OnComplete([this] { SpawnEnemies().Forget(); });
    });
}

// ---- who comes ----

// Ends with the wave, and with the hero.
Task<> ManagerModeCampaign::SpawnEnemies() {
    constexpr double pause = 1.2;
    // Settled while the field still moved into view.
    if (_isWinWave || _campaignService.IsPassStage()) co_return;
    std::vector<int> ids = _campaignService.GetDataSpawnEnemies();
    _numberEnemies = static_cast<int>(ids.size());
    for (size_t index = 0; index < ids.size(); ++index) {
        if (index > 0) co_await Seconds(pause, Life());
        if (_isWinWave || _spawnEnemiesFinished || Player->CharacterStatsBridge->IsDead()) co_return;
        Random& random = Single<Random>();
        Vector2 spread{random.Range(-1.0f, 1.0f),
                       random.Range(-BattleWorld::LANE_SPREAD, BattleWorld::LANE_SPREAD)};
        Guarded([&] {
            EnemyBridge& enemy = SpawnEnemy(ids[index], enemySpawnPoint->WorldPosition() + spread);
            if (!enemy.IsBoss()) return;
            static_cast<EnemyBossBehaviour*>(enemy.CharacterBehaviour)
                ->JumpIn(bossLandingPoint->WorldPosition());
            if (!UIService::Exists(ActivityType::activity_boss_fight)) return;
            UIService::OpenActivity(ActivityType::activity_boss_fight, Args(enemy.Id)).Forget();
        });
    }
    _spawnEnemiesFinished = true;
}

EnemyBridge& ManagerModeCampaign::SpawnEnemy(int enemyId, Vector2 position) {
    const CampaignConfigData& table = CampaignService::Config();
    int variant = _campaignService.GamePlayConfig(), level = _campaignService.CurrentLevel();
    Stats stats = Single<Tables>().Load<EnemyConfigData>().GetEnemyStats(variant, enemyId);
    float health = table.CalulateHpEnemy(variant, level, _campaignService.CurrentWave(),
                                         stats.GetStat(StatType::health));
    stats.ReplaceStat(StatType::health, health * (1 - Single<BoosterService>().ValueReduceHealthEnemy));
    stats.ReplaceStat(StatType::attack, table.CalulateDameLevel(level, stats.GetStat(StatType::attack)));
    return static_cast<EnemyBridge&>(AddEnemy(enemyId, position, stats));
}

void ManagerModeCampaign::SpawnMinions(const SpawnMinionsMessage& message) {
    float way = std::abs(enemySpawnPoint->Position().x) + std::abs(heroSpawnPoint->Position().x);
    constexpr float share = 3;
    for (int enemyId : message.minionsSpawn) {
        if (_isWinWave || Player->CharacterStatsBridge->IsDead()) return;
        Random& random = Single<Random>();
        // In front of their boss.
        Vector2 spread{random.Range(-way / share, 0.0f),
                       random.Range(-BattleWorld::LANE_SPREAD, -BattleWorld::LANE_SPREAD / 2)};
        Guarded([&] {
            EnemyBridge& minion = SpawnEnemy(enemyId, enemySpawnPoint->WorldPosition() + spread);
            minion.TypeEnemyCheck = TypeEnemy::NORMAL;
            GameplayHelper::SpawnDieVfx(minion.Place(), *enemyTransParent);
        });
    }
}

// ---- frame by frame ----

void ManagerModeCampaign::Update(float seconds) {
    const GameplayModeController& controller = Single<GameplayModeController>();
    if (!initDone || controller.CanMerge()) return;
    UpdateFight();
    GruntNowAndThen(seconds);
    // Asked in every frame: the last death may have come while nobody could settle the wave.
    if (controller.IsFight && AreAllEnemiesDead()) OnAllEnemiesDead(false);
}

void ManagerModeCampaign::GruntNowAndThen(float seconds) {
    _cd = Single<GameplayModeController>().IsFight ? _cd + seconds : 0;
    if (_cd < _randomPlayTime) return;
    constexpr float shortest = 5, longest = 7;
    constexpr std::array grunts = {AudioClipName::enemy_grunt_1, AudioClipName::enemy_grunt_2,
                                   AudioClipName::enemy_grunt_3};
    Random& random = Single<LooksRandom>();
    _randomPlayTime = random.Range(shortest, longest);
    _cd = 0;
    AudioUtils::PlaySound(grunts[static_cast<size_t>(random.Range(0, static_cast<int>(grunts.size())))])
        .Forget();
}

// ---- who leaves ----

void ManagerModeCampaign::OnEnemyDead(int instanceId, bool isDespawn) {
    auto* enemy = static_cast<EnemyBridge*>(RemoveEnemy(instanceId));
    if (!enemy) return;
    bool isKilled = !GameplayHelper::IsHypnosisEnemy(*enemy);
    WorldMessenger::Pub(EnemyDieMessage{enemy->typeEnemy, isKilled});
    if (ScreenCampaign* screen = screenCampaign()) {
        auto left = static_cast<float>(enemies.size());
        screen->SetProgressWin(1 - left / static_cast<float>(std::max(_numberEnemies, 1)));
    }
    if (isKilled) DropLoot(*enemy);
    if (isDespawn) enemy->DeSpawnCharacter();
}

void ManagerModeCampaign::DropLoot(const EnemyBridge& enemy) {
    Vector2 place = CameraHelper::WorldToScreenPoint(enemy.shootPosition->WorldPosition());
    float chance = Player->CharacterStatsBridge->GetStat(StatType::chips_on_kill_chance);
    if (chance > 0 && Single<Random>().Range(0.01f, 1.0f) <= chance) {
        _campaignService.DropLoot(MoneyType::death_coin, GamePlayConstant::NUMBER_CHIP_ON_KILL, place);
    }
    if (enemy.IsBoss()) {
        _campaignService.DropLoot(MoneyType::gem, GamePlayConstant::NUMBER_GEM_ON_KILL_BOSS, place);
    }
}
