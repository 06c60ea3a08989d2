#pragma once
#include "growth/power/effect_service.h"

inline EffectData StatEffect(StatType stat, float value, CalculationType calculation = CalculationType::add) {
    return EffectData::Lasting(stat, value, calculation);
}

// Gives the hero these bonuses, and no others of this source.
inline void GiveEffects(std::vector<EffectData> effects, EffectSource source = EffectSource::Skills) {
    PlayerService::EffectService().Join(source, [effects = std::move(effects)] { return effects; });
    WorldMessenger::Pub(ReloadEffectService());
}
