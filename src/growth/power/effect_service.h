#pragma once
#include "base/messenger.h"
#include "battle/bonuses/effect_data.h"
#include "player/save/player_service.h"
#include "words/stat_types.h"

class CharacterBridge;

// A feature has changed what it gives to the hero.
struct ReloadEffectService {};
// The hero's bonuses were put together again.
struct ReloadPassiveEffect {};
// The same, once all who count with them know them.
struct PowerChangeMessage {};

// Where the hero's lasting bonuses come from, in the order in which they count.
enum class EffectSource { Skills, Heroes, Relics, Gear, Pets, Traits };

// All lasting bonuses of the player in one place. Each feature that gives some joins with a function;
// whenever its answer changes it publishes ReloadEffectService.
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

    // Those that run on a hero for as long as he is in battle. What changes his stats is not among them.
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
