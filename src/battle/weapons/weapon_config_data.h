#pragma once
#include "base/table_rows.h"
#include "battle/weapons/weapon_records.h"
#include "words/weapon_types.h"

// What a weapon is, whatever its level.
struct WeaponConfig {
    int id = 0;
    TargetType targetType = TargetType::PLAYER;
    RarityEnum weaponRarity = RarityEnum::NONE;
    WeaponType weaponType = WeaponType::ATTACK;
    WeaponSpecial weaponSpecial = WeaponSpecial::None;
    TypeAttack attackType = TypeAttack::THROW;

    int Key() const { return id; }
    template <class F>
    void Fields(F& f) {
        FIELD_EACH(id, targetType, weaponRarity, weaponType, weaponSpecial, attackType)
        f.Id(id);
    }
};

// One thing that a weapon does. Its value is, by type:
//
//   ATTACK  damage, times the hero's attack      LIFE_STEAL  share of the damage that heals the hero
//   HEAL    share of the hero's health           FREEZE      seconds
//   SHIELD  armour, times defense_buff           SLOW        one part in so many of the speed is lost
//   POISON  damage of six ticks                  PUSH_BACK   times heavy_items_pushback
//   BLAST   radius, times blast_size             CURSED      share of the health that is lost
//   COIN    gold
struct WeaponEffectConfig {
    WeaponEffectType weaponEffectType = WeaponEffectType::NONE;
    float value = 0;
    float duration = 0;  // seconds, of SLOW

    FIELDS(weaponEffectType, value, duration)
};

struct WeaponLevelConfig {
    int level = 0;  // as pictures count it, from 1
    float coolDown = 1;
    int goldChange = 0;  // what the merchant pays for it
    std::vector<WeaponEffectConfig> weaponEffectConfigs;

    float GetValue(WeaponEffectType typeEffect) const;  // 0 when it does not do that
    bool IsWeaponBlast() const { return GetValue(WeaponEffectType::BLAST) > 0; }

    FIELDS(level, coolDown, goldChange, weaponEffectConfigs)
};

struct WeaponStatConfig {
    int id = 0;
    std::vector<WeaponLevelConfig> levelConfigs;  // from level 0

    int Key() const { return id; }
    FIELDS(id, levelConfigs)
};

// How many effects of a kind a target carries before a further one only renews the first.
struct WeaponEffectConfigCsv {
    WeaponEffectType weaponEffectType = WeaponEffectType::NONE;
    int maxStackEffect = 1;

    WeaponEffectType Key() const { return weaponEffectType; }
    FIELDS(weaponEffectType, maxStackEffect)
};

struct WeaponConfigData {
    static constexpr std::string_view Key = "Weapon.Csv.WeaponConfigData";
    TableRows<WeaponConfig> weaponConfigs;
    TableRows<WeaponStatConfig> weaponStatConfig;
    TableRows<WeaponEffectConfigCsv> weaponEffectConfigs;

    // Ids and levels beyond the table read the nearest there is.
    const WeaponLevelConfig& GetWeaponLevelConfig(int id, int level) const;
    float GetValueWeapon(int id, int level, WeaponEffectType type) const;
    float GetValueWeaponPerSecond(int id, int level, WeaponEffectType type) const;

    // Weapons that the player cannot get now are locked.
    int GetNumberWeaponSpecialByRarity(WeaponSpecial special, const std::vector<int>& idWeaponsLock) const;
    // Of the special kind, if one of that kind is open. Nothing when the whole rarity is locked.
    std::optional<ShortDataWeapon> GetRandomWeaponByRarity(RarityEnum rarity, WeaponSpecial special,
                                                           const std::vector<int>& idWeaponsLock) const;

    FIELDS(weaponConfigs, weaponStatConfig, weaponEffectConfigs)
};
