#pragma once
#include "base/messenger.h"
#include "battle/bonuses/effect_data.h"
#include "player/save/player_service.h"
#include "words/stat_types.h"

class CharacterBridge;

// A feature has changed its bonuses for the hero.
struct ReloadEffectService {};
// The list of the hero's bonuses was rebuilt.
struct ReloadPassiveEffect {};
// Comes after ReloadPassiveEffect, when the services that use the bonuses are up to date.
struct PowerChangeMessage {};

// The sources of the hero's lasting bonuses, in the order in which they are applied.
enum class EffectSource { Skills, Heroes, Relics, Gear, Pets, Traits };

// Collects all lasting bonuses of the player. Each feature that has some joins with a function that returns
// them, and publishes ReloadEffectService when they change.
class EffectService {
public:
    using GetEffects = std::function<std::vector<EffectData>()>;

    void Join(EffectSource source, GetEffects effects) { _sources[source] = std::move(effects); }
    Task<> Initialize();
    void ReloadData();

    float GetStatBuff(StatType statType) const;
    std::string GetStatBuffString(StatType statType) const;
    std::vector<EffectData> GetEffectData(EffectType effectType) const;
    std::vector<EffectData> GetEffectData(EffectTarget effectTarget) const;
    std::vector<EffectData> GetEffectData(EffectTarget effectTarget, EffectType effectType) const;
    float GetEffectValue(EffectType effectType) const;

    // Starts the lasting effects on a hero in battle. Effects that change stats are left out, since the
    // hero's stats already contain them.
    void ActiveEffectPassive(CharacterBridge& hero) const;

private:
    void Rebuild();

    std::map<EffectSource, GetEffects> _sources;
    std::vector<EffectData> _effects;
    Subscriptions _subscriptions;
};

namespace PlayerService {
inline ::EffectService& EffectService() { return Single<::EffectService>(); }
}
