#include "battle/weapons/weapon_config_data.h"

#include "base/collection_extension.h"

float WeaponLevelConfig::GetValue(WeaponEffectType typeEffect) const {
    auto effect = std::ranges::find(weaponEffectConfigs, typeEffect, &WeaponEffectConfig::weaponEffectType);
    return effect == weaponEffectConfigs.end() ? 0 : effect->value;
}

const WeaponLevelConfig& WeaponConfigData::GetWeaponLevelConfig(int id, int level) const {
    const std::vector<WeaponLevelConfig>& levels = weaponStatConfig.GetOrFirst(std::max(id, 1)).levelConfigs;
    return levels[static_cast<size_t>(std::clamp(level, 0, static_cast<int>(levels.size()) - 1))];
}

float WeaponConfigData::GetValueWeapon(int id, int level, WeaponEffectType type) const {
    return GetWeaponLevelConfig(id, level).GetValue(type);
}

float WeaponConfigData::GetValueWeaponPerSecond(int id, int level, WeaponEffectType type) const {
    const WeaponLevelConfig& config = GetWeaponLevelConfig(id, level);
    return config.GetValue(type) / config.coolDown;
}

int WeaponConfigData::GetNumberWeaponSpecialByRarity(WeaponSpecial special,
                                                     const std::vector<int>& idWeaponsLock) const {
    return static_cast<int>(std::ranges::count_if(weaponConfigs, [&](const WeaponConfig& weapon) {
        return weapon.weaponSpecial == special && !std::ranges::count(idWeaponsLock, weapon.id);
    }));
}

std::optional<ShortDataWeapon> WeaponConfigData::GetRandomWeaponByRarity(
    RarityEnum rarity, WeaponSpecial special, const std::vector<int>& idWeaponsLock) const {
    std::vector<int> open, openSpecial;
    for (const WeaponConfig& weapon : weaponConfigs) {
        if (weapon.weaponRarity != rarity || std::ranges::count(idWeaponsLock, weapon.id)) continue;
        open.push_back(weapon.id);
        if (special != WeaponSpecial::None && weapon.weaponSpecial == special)
            openSpecial.push_back(weapon.id);
    }
    if (open.empty()) return {};
    return ShortDataWeapon{.id =
                               CollectionExtension::GetRandomItem(openSpecial.empty() ? open : openSpecial)};
}
