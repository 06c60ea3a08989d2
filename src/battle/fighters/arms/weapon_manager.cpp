#include "battle/fighters/arms/weapon_manager.h"

#include "base/collection_extension.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "battle/weapons/weapon_service.h"

void WeaponManager::Initialize(CharacterBridge& player, const EnemyMap& enemies) {
    _player = player;
    _enemies = &enemies;
}

void WeaponManager::HandleOnFight(const PlayGameMessage& message) {
    const WeaponService& service = Single<WeaponService>();
    for (const DataWeapon& data : message.weapons) {
        BaseWeapon& weapon = GameplayHelper::SpawnWeapon(data.id);
        _weapons.push_back(&weapon);
        weapon.Initialize(data.level, service.GetWeaponConfig(data.id),
                          service.GetWeaponLevelConfig(data.id, data.level), *_player, *_enemies,
                          data.inventoryItem);
    }
}

std::vector<BaseWeapon*> WeaponManager::GetWeaponReady() const {
    std::vector<BaseWeapon*> ready;
    std::ranges::copy_if(_weapons, std::back_inserter(ready),
                         [](const BaseWeapon* weapon) { return weapon->Status == WeaponStatus::READY; });
    return ready;
}

void WeaponManager::FreezeWeapon() {
    std::vector<BaseWeapon*> others;
    std::ranges::copy_if(_weapons, std::back_inserter(others),
                         [](const BaseWeapon* weapon) { return weapon->Status != WeaponStatus::FREEZE; });
    if (BaseWeapon* weapon = CollectionExtension::GetRandomItem(others)) weapon->Freeze();
}

void WeaponManager::DespawnWeapon() {
    for (BaseWeapon* weapon : std::exchange(_weapons, {})) {
        weapon->ResetWeapon();
        PoolService::Despawn(weapon->GetObject());
    }
}
