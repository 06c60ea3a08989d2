#pragma once
#include "battle/fighters/arms/base_weapon.h"
#include "battle/fighters/mode/battle_messages.h"

// The weapons of one fight. The mode hands it what the bag holds, and asks each frame which of them are
// ready.
class WeaponManager {
public:
    void Initialize(CharacterBridge& player, const EnemyMap& enemies);
    void HandleOnFight(const PlayGameMessage& message);
    std::vector<BaseWeapon*> GetWeaponReady() const;
    void FreezeWeapon();  // one of them, by chance
    void DespawnWeapon();

private:
    Handle<CharacterBridge> _player;
    const EnemyMap* _enemies = nullptr;
    std::vector<BaseWeapon*> _weapons;  // its own until DespawnWeapon
};
