#pragma once
#include "base/messenger.h"
#include "battle/bonuses/effect_data.h"
#include "player/save/player_service.h"
#include "words/stats.h"

struct HeroConfigData;

// The stats of the equipped hero outside of a battle: the values of the table, with all lasting bonuses of
// the player.
class PlayerStatService {
public:
    Task<> Initialize();
    void ReloadStats();

    // Returns the stats at the start of a run, without any bonus.
    Stats LoadPlayerBaseStatFromDataCsv(int heroId) const;
    // Also makes this the hero that all functions below refer to, so it must be the equipped one.
    const Stats& GetPlayerStats(int heroId);
    const Stats& GetPlayerStats() const { return _currentPlayerStats; }
    float GetPlayerStat(StatType statType) const { return _currentPlayerStats.GetStat(statType); }
    float GetMaxHealth() const { return GetPlayerStat(StatType::health); }
    int GetIdWeaponOnStart() const;

    // Returns the hero's stats with these bonuses instead of the present ones.
    Stats CalculatedStats(const std::vector<EffectData>& effects) const;
    // Returns other stats with the hero's present bonuses.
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
