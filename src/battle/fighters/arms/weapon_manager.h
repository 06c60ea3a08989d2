#pragma once
#include "battle/fighters/arms/base_weapon.h"
#include "battle/fighters/mode/battle_messages.h"

// The weapons of one fight. The mode passes in the weapons from the bag, and asks in each frame which of them
// are ready.
class WeaponManager {
public:
    void Initialize(CharacterBridge& player, const EnemyMap& enemies);
    void HandleOnFight(const PlayGameMessage& message);
    std::vector<BaseWeapon*> GetWeaponReady() const;
    void FreezeWeapon();  // a random one that is not frozen
    void DespawnWeapon();

private:
    Handle<CharacterBridge> _player;
    const EnemyMap* _enemies = nullptr;
    std::vector<BaseWeapon*> _weapons;  // from the pool, until DespawnWeapon()
};
