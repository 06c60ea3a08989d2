#pragma once
#include "battle/weapons/weapon_config_data.h"
#include "words/stats.h"

// What the weapons of the game are, by id and level.
class WeaponService {
public:
    // What the bag shows of its weapons.
    static constexpr std::array valueStatsShow = {WeaponEffectType::ATTACK, WeaponEffectType::HEAL,
                                                  WeaponEffectType::SHIELD};
    static constexpr std::array valueStatsByPercent = {WeaponEffectType::HEAL, WeaponEffectType::LIFE_STEAL,
                                                       WeaponEffectType::CURSED};

    const WeaponConfig& GetWeaponConfig(int id) const;
    // A level beyond the table reads its nearest one.
    const WeaponLevelConfig& GetWeaponLevelConfig(int id, int level) const;
    // For what the next weapon that he finds is known. His loot bonuses draw, against one ticket for None.
    static WeaponSpecial GetSpecialRandom(const Stats& hero, const std::vector<int>& idWeaponsLock);
    // How many effects of a kind a target carries side by side.
    int GetMaxStackWeapon(WeaponEffectType type) const;
    // The damage that it does in a second by itself.
    float GetBaseDpsWeapon(int id, int level) const {
        return Config().GetValueWeaponPerSecond(id, level, WeaponEffectType::ATTACK);
    }
    // With this hero: in a battle his stats as they are now, else those with which he would begin.
    float GetValueWeaponPerSecond(int id, int level, WeaponEffectType type, const Stats& hero) const;

private:
    static const WeaponConfigData& Config();
};
