#include "growth/power/effect_service.h"

#include "battle/fighters/actor/character_bridge.h"

Task<> EffectService::Initialize() {
    Rebuild();
    WorldMessenger::Sub<::ReloadEffectService>([this] {
        ReloadData();
        WorldMessenger::Pub(PowerChangeMessage());
    }).AddTo(_subscriptions);
    co_return;
}

void EffectService::ReloadData() {
    Rebuild();
    WorldMessenger::Pub(::ReloadPassiveEffect());
}

void EffectService::Rebuild() {
    _effects.clear();
    for (const auto& [source, effects] : _sources) {
        std::vector<EffectData> given = effects();
        _effects.insert(_effects.end(), given.begin(), given.end());
    }
}

namespace {

std::vector<EffectData> Where(const std::vector<EffectData>& effects, auto isWanted) {
    std::vector<EffectData> wanted;
    std::ranges::copy_if(effects, std::back_inserter(wanted), isWanted);
    return wanted;
}

float SumWhere(const std::vector<EffectData>& effects, auto isWanted) {
    float sum = 0;
    for (const EffectData& effect : effects) {
        if (isWanted(effect)) sum += effect.effectValue;
    }
    return sum;
}

}

// Only for display: adds up amounts and factors, for all targets.
float EffectService::GetStatBuff(StatType statType) const {
    return SumWhere(_effects, [&](const EffectData& effect) {
        return effect.effectType == EffectType::stat_change && effect.effectTargetId == ToNumber(statType);
    });
}

std::string EffectService::GetStatBuffString(StatType statType) const {
    bool isCounted = statType == StatType::free_reroll || statType == StatType::backpack_slot;
    return fmt::format("{:.0f}%", std::nearbyint(GetStatBuff(statType) * (isCounted ? 1 : 100)));
}

std::vector<EffectData> EffectService::GetEffectData(EffectType effectType) const {
    return Where(_effects, [&](const EffectData& effect) { return effect.effectType == effectType; });
}

std::vector<EffectData> EffectService::GetEffectData(EffectTarget effectTarget) const {
    return Where(_effects, [&](const EffectData& effect) { return effect.effectTarget == effectTarget; });
}

std::vector<EffectData> EffectService::GetEffectData(EffectTarget effectTarget, EffectType effectType) const {
    return Where(_effects, [&](const EffectData& effect) {
        return effect.effectTarget == effectTarget && effect.effectType == effectType;
    });
}

float EffectService::GetEffectValue(EffectType effectType) const {
    return SumWhere(_effects, [&](const EffectData& effect) { return effect.effectType == effectType; });
}

void EffectService::ActiveEffectPassive(CharacterBridge& hero) const {
    for (const EffectData& effect : _effects) {
        bool isOfStats =
            effect.effectType == EffectType::stat_change || effect.effectType == EffectType::base_stat_change;
        if (effect.effectTarget != EffectTarget::hero || isOfStats) continue;
        hero.CharacterEffectBridge->ActiveEffect(effect, hero.GetObject().InstanceId());
    }
}
