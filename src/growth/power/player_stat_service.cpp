#include "growth/power/player_stat_service.h"

#include "battle/bonuses/effect_helper.h"
#include "battle/bonuses/hero_config_data.h"
#include "engine/tables.h"
#include "growth/power/effect_service.h"
#include "words/feature_calls.h"

Task<> PlayerStatService::Initialize() {
    _heroConfigData = &Single<Tables>().Load<HeroConfigData>();
    WorldMessenger::Sub<ReloadPassiveEffect>(this, &PlayerStatService::ReloadStats).AddTo(_subscriptions);
    ReloadStats();
    co_return;
}

void PlayerStatService::ReloadStats() { GetPlayerStats(Single<FeatureCalls>().GetHeroEquipped()); }

Stats PlayerStatService::LoadPlayerBaseStatFromDataCsv(int heroId) const {
    using enum StatType;
    Stats stats = _heroConfigData->GetHeroBaseStats(heroId);
    // These stats are factors. If the table leaves one out, it is 1.
    for (StatType factor : {attack, attack_speed, critical_damage, defense_buff, coins_gained, blast_size,
                            poison_damage, heavy_items_pushback, slow_multiplier, pet_dmg}) {
        stats.allStats.try_emplace(factor, 1);
    }
    return stats;
}

const Stats& PlayerStatService::GetPlayerStats(int heroId) {
    _currentHeroId = heroId;
    _basePlayerStats = LoadPlayerBaseStatFromDataCsv(heroId);
    UpdateCurrentPlayerStats();
    return _currentPlayerStats;
}

int PlayerStatService::GetIdWeaponOnStart() const {
    return _heroConfigData->heroBaseStatsMap.GetOrFirst(_currentHeroId).idWeapon;
}

void PlayerStatService::UpdateCurrentPlayerStats() {
    _currentPlayerStats = CalculatedStatsAfterAddFromAllSources(_basePlayerStats);
}

Stats PlayerStatService::CalculatedStats(const std::vector<EffectData>& effects) const {
    return EffectHelper::GetStatChangeFromEffects(effects, _basePlayerStats);
}

Stats PlayerStatService::CalculatedStatsAfterAddFromAllSources(const Stats& statBase) const {
    return EffectHelper::GetStatChangeFromEffects(
        PlayerService::EffectService().GetEffectData(EffectTarget::hero, EffectType::stat_change), statBase);
}
