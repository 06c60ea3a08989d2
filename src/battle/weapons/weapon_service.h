#pragma once
#include "battle/weapons/weapon_config_data.h"
#include "words/stats.h"

// Returns the properties of weapons by id and level.
class WeaponService {
public:
    // The values that the bag shows of its weapons.
    static constexpr std::array valueStatsShow = {WeaponEffectType::ATTACK, WeaponEffectType::HEAL,
                                                  WeaponEffectType::SHIELD};
    static constexpr std::array valueStatsByPercent = {WeaponEffectType::HEAL, WeaponEffectType::LIFE_STEAL,
                                                       WeaponEffectType::CURSED};

    const WeaponConfig& GetWeaponConfig(int id) const;
    // For a level beyond the table it returns the nearest one.
    const WeaponLevelConfig& GetWeaponLevelConfig(int id, int level) const;
    // Draws the special kind of the next weapon that the hero finds. A kind's weight is the hero's loot bonus
    // for it, times the number of its weapons that are not locked. None has the weight 1.
    static WeaponSpecial GetSpecialRandom(const Stats& hero, const std::vector<int>& idWeaponsLock);
    // How many effects of a type a target can have at the same time.
    int GetMaxStackWeapon(WeaponEffectType type) const;
    // Damage per second, without the stats of a hero.
    float GetBaseDpsWeapon(int id, int level) const {
        return Config().GetValueWeaponPerSecond(id, level, WeaponEffectType::ATTACK);
    }
    // With the stats of a hero: in a battle pass the current ones, otherwise those at its start.
    float GetValueWeaponPerSecond(int id, int level, WeaponEffectType type, const Stats& hero) const;

private:
    static const WeaponConfigData& Config();
};
