#include "growth/power/power_service.h"

#include "engine/tables.h"
#include "growth/power/effect_service.h"
#include "growth/power/player_stat_service.h"
#include "windows/service/ui_service.h"

void PowerConfigData::Loaded() {
    std::set<StatType> known;
    for (const PowerConfig& row : powerConfigs) {
        if (!known.insert(row.statType).second) throw RecordError(ToText(row.statType) + " stands twice");
    }
}

float PowerConfigData::CaculatePower(const Stats& stats) const {
    float sum = 0;
    for (const PowerConfig& row : powerConfigs) sum += stats.GetStat(row.statType) * row.valueCaculate;
    return sum * multiplierBonus;
}

Task<> PowerService::Initialize() {
    _config = &Single<Tables>().Load<PowerConfigData>();
    currentPower = GetPowerValue();
    WorldMessenger::Sub<PowerChangeMessage>(this, &PowerService::ChangePower).AddTo(_subscriptions);
    co_return;
}

float PowerService::GetPowerValue() const {
    return _config->CaculatePower(PlayerService::PlayerStatService().GetPlayerStats());
}

float PowerService::GetPowerValueFromStats(const std::vector<EffectData>& effects) const {
    return _config->CaculatePower(PlayerService::PlayerStatService().CalculatedStats(effects));
}

void PowerService::ChangePower() {
    currentPower = GetPowerValue();
    UIService::ShowToastPowerChange(currentPower);
    WorldMessenger::Pub(UpdatePowerMessage{currentPower});
}
