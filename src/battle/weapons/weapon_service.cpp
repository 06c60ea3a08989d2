#include "battle/weapons/weapon_service.h"

#include "base/game.h"
#include "engine/tables.h"

const WeaponConfigData& WeaponService::Config() { return Single<Tables>().Load<WeaponConfigData>(); }

const WeaponConfig& WeaponService::GetWeaponConfig(int id) const {
    return Config().weaponConfigs.GetOrFirst(id);
}

const WeaponLevelConfig& WeaponService::GetWeaponLevelConfig(int id, int level) const {
    return Config().GetWeaponLevelConfig(id, level);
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
