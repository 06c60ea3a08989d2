#include "base/random.h"
#include "battle/fighters/enemies/enemy_behaviour.h"
#include "battle/fighters/enemy_config_data.h"
#include "engine/tables.h"
#include "modes/campaign/run/booster_service.h"
#include "modes/campaign/run/manager_mode_campaign.h"
#include "ui/camera_helper.h"
#include "words/game_play_constant.h"

Stats ManagerModeCampaign::GetStatsEnemy(int enemyId) {
    const CampaignConfigData& table = CampaignService::Config();
    int variant = _campaignService.GamePlayConfig(), level = _campaignService.CurrentLevel();
    Stats stats = Single<Tables>().Load<EnemyConfigData>().GetEnemyStats(variant, enemyId);
    float health = table.CalulateHpEnemy(variant, level, _campaignService.CurrentWave(),
                                         stats.GetStat(StatType::health));
    stats.ReplaceStat(StatType::health, health * (1 - Single<BoosterService>().ValueReduceHealthEnemy));
    stats.ReplaceStat(StatType::attack, table.CalulateDameLevel(level, stats.GetStat(StatType::attack)));
    return stats;
}

void ManagerModeCampaign::OnEnemyGone(const EnemyBridge& enemy, bool isKilled) {
    if (isKilled) DropLoot(enemy);
}

void ManagerModeCampaign::DropLoot(const EnemyBridge& enemy) {
    Vector2 place = CameraHelper::WorldToScreenPoint(enemy.Place());
    float chance = Player->CharacterStatsBridge->GetStat(StatType::chips_on_kill_chance);
    if (chance > 0 && Single<Random>().Range(0.01f, 1.0f) <= chance) {
        _campaignService.DropLoot(MoneyType::death_coin, GamePlayConstant::NUMBER_CHIP_ON_KILL, place);
    }
    if (enemy.IsBoss()) {
        _campaignService.DropLoot(MoneyType::gem, GamePlayConstant::NUMBER_GEM_ON_KILL_BOSS, place);
    }
}
