#pragma once
#include "base/messenger.h"
#include "battle/bonuses/effect_data.h"
#include "player/save/player_service.h"
#include "words/stats.h"

struct HeroConfigData;

// How strong a hero is outside of a battle: what the table gives him, and on top what the player has earned.
class PlayerStatService {
public:
    Task<> Initialize();
    void ReloadStats();

    // What he begins a run of the campaign with, before any bonus.
    Stats LoadPlayerBaseStatFromDataCsv(int heroId) const;
    // Makes him the one whom all questions below are about: ask for the equipped one only.
    const Stats& GetPlayerStats(int heroId);
    const Stats& GetPlayerStats() const { return _currentPlayerStats; }
    float GetPlayerStat(StatType statType) const { return _currentPlayerStats.GetStat(statType); }
    float GetMaxHealth() const { return GetPlayerStat(StatType::health); }
    int GetIdWeaponOnStart() const;

    // His stats with these bonuses instead of those that he has.
    Stats CalculatedStats(const std::vector<EffectData>& effects) const;
    // Other stats with the bonuses that he has.
    Stats CalculatedStatsAfterAddFromAllSources(const Stats& statBase) const;

private:
    void UpdateCurrentPlayerStats();

    const HeroConfigData* _heroConfigData = nullptr;
    int _currentHeroId = -1;
    Stats _basePlayerStats;
    Stats _currentPlayerStats;
    Subscriptions _subscriptions;
};

namespace PlayerService {
inline ::PlayerStatService& PlayerStatService() { return Single<::PlayerStatService>(); }
}
