#include "battle/weapons/weapon_service.h"

#include "base/game.h"
#include "base/random.h"
#include "engine/tables.h"

const WeaponConfigData& WeaponService::Config() { return Single<Tables>().Load<WeaponConfigData>(); }

const WeaponConfig& WeaponService::GetWeaponConfig(int id) const {
    return Config().weaponConfigs.GetOrFirst(id);
}

const WeaponLevelConfig& WeaponService::GetWeaponLevelConfig(int id, int level) const {
    return Config().GetWeaponLevelConfig(id, level);
}

WeaponSpecial WeaponService::GetSpecialRandom(const Stats& hero, const std::vector<int>& idWeaponsLock) {
    constexpr std::pair<WeaponSpecial, StatType> loot[] = {
        {WeaponSpecial::Freeze, StatType::freeze_loot}, {WeaponSpecial::Poison, StatType::poison_loot},
        {WeaponSpecial::Shield, StatType::shield_loot}, {WeaponSpecial::Heal, StatType::heal_loot},
        {WeaponSpecial::Heavy, StatType::heavy_loot},   {WeaponSpecial::Blast, StatType::blast_loot}};
    std::vector<std::pair<WeaponSpecial, float>> weights = {{WeaponSpecial::None, 1}};
    for (const auto& [special, stat] : loot) {
        int open = Config().GetNumberWeaponSpecialByRarity(special, idWeaponsLock);
        float weight = hero.GetStat(stat) * static_cast<float>(open);
        if (weight > 0) weights.emplace_back(special, weight);
    }
    if (weights.size() == 1) return WeaponSpecial::None;
    return Single<Random>().DrawByWeight(weights, &std::pair<WeaponSpecial, float>::second)->first;
}

int WeaponService::GetMaxStackWeapon(WeaponEffectType type) const {
    return Config().weaponEffectConfigs.Get(type).maxStackEffect;
}

float WeaponService::GetValueWeaponPerSecond(int id, int level, WeaponEffectType type,
                                             const Stats& hero) const {
    float base = Config().GetValueWeaponPerSecond(id, level, type);
    switch (type) {
        case WeaponEffectType::ATTACK: return base * hero.GetStat(StatType::attack);
        case WeaponEffectType::SHIELD: return base * hero.GetStat(StatType::defense_buff);
        case WeaponEffectType::HEAL: return base * hero.GetStat(StatType::health);
        default: return base;
    }
}
