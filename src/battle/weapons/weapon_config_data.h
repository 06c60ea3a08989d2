#pragma once
#include "base/table_rows.h"
#include "battle/weapons/weapon_records.h"
#include "words/weapon_types.h"

// The properties of a weapon that do not depend on its level.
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

// One effect of a weapon. The meaning of `value` depends on the type:
//
//   ATTACK  damage, times the hero's attack      LIFE_STEAL  share of the damage that heals the hero
//   HEAL    share of the hero's health           FREEZE      seconds
//   SHIELD  armour, times defense_buff           SLOW        lost share of the speed: slow_multiplier / value
//   POISON  all 6 ticks, times poison_damage     PUSH_BACK   distance, times heavy_items_pushback
//   BLAST   radius, times blast_size             CURSED      share of the health that is lost
//   COIN    gold
struct WeaponEffectConfig {
    WeaponEffectType weaponEffectType = WeaponEffectType::NONE;
    float value = 0;
    float duration = 0;  // seconds, only for SLOW

    FIELDS(weaponEffectType, value, duration)
};

struct WeaponLevelConfig {
    int level = 0;  // from 1
    float coolDown = 1;
    int goldChange = 0;  // gold that the merchant pays for it
    std::vector<WeaponEffectConfig> weaponEffectConfigs;

    float GetValue(WeaponEffectType typeEffect) const;  // 0 if the weapon does not have this effect
    bool IsWeaponBlast() const { return GetValue(WeaponEffectType::BLAST) > 0; }

    FIELDS(level, coolDown, goldChange, weaponEffectConfigs)
};

struct WeaponStatConfig {
    int id = 0;
    std::vector<WeaponLevelConfig> levelConfigs;  // the first is level 0

    int Key() const { return id; }
    FIELDS(id, levelConfigs)
};

// How many effects of a type a target can have. A further one only renews the first.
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

    // For an unknown id it returns the first weapon, for a level beyond the table the nearest one.
    const WeaponLevelConfig& GetWeaponLevelConfig(int id, int level) const;
    float GetValueWeapon(int id, int level, WeaponEffectType type) const;
    float GetValueWeaponPerSecond(int id, int level, WeaponEffectType type) const;

    // `idWeaponsLock` are the weapons that the player cannot get yet.
    int GetNumberWeaponSpecialByRarity(WeaponSpecial special, const std::vector<int>& idWeaponsLock) const;
    // Prefers weapons of the special kind, if one of them is not locked. Returns nothing if the whole rarity
    // is locked.
    std::optional<ShortDataWeapon> GetRandomWeaponByRarity(RarityEnum rarity, WeaponSpecial special,
                                                           const std::vector<int>& idWeaponsLock) const;

    FIELDS(weaponConfigs, weaponStatConfig, weaponEffectConfigs)
};
