#pragma once
#include "battle/fighters/actor/character_bridge.h"
#include "battle/fighters/mode/enemy_map.h"
#include "battle/weapons/weapon_config_data.h"
#include "battle/weapons/weapon_records.h"

#define WEAPON_STATUSES(X) X(READY, 0) X(COOLING_DOWN, 1) X(FREEZE, 2)
DEFINE_ENUM(WeaponStatus, WEAPON_STATUSES)

// A weapon from the bag during a fight. It chooses its target, and reloads after the hero has used it.
class BaseWeapon : public Component {
public:
    int Id = 0;
    int Level = 0;
    ::TypeAttack TypeAttack = ::TypeAttack::THROW;
    WeaponStatus Status = WeaponStatus::READY;

    void Initialize(int level, const WeaponConfig& weaponConfig, const ::WeaponLevelConfig& weaponLevelConfig,
                    CharacterBridge& player, const EnemyMap& enemies, Handle<GridItem> inventoryItem);

    const ::WeaponLevelConfig& WeaponLevelConfig() const { return *_levelConfig; }
    const WeaponConfig& Config() const { return *_config; }
    ::WeaponType WeaponType() const { return _config->weaponType; }
    bool IsBlastWeapon() const { return _levelConfig->IsWeaponBlast(); }
    float CoolDown() const;  // seconds

    void OnReady();
    void OnUse();
    CharacterBridge* GetTarget() const;  // null if there is no target
    void Freeze();                       // for 3 seconds, or until the player taps it free
    void ResetWeapon();                  // before it returns to its pool

    void Update(float seconds) override;

private:
    void ShowCoolDown(float value) const;
    void UnFreeze();

    const WeaponConfig* _config = nullptr;
    const ::WeaponLevelConfig* _levelConfig = nullptr;
    Handle<CharacterBridge> _player;
    const EnemyMap* _enemies = nullptr;
    Handle<GridItem> _item;
    float _coolDownLeft = 0;
    WeaponStatus _statusBeforeFreeze = WeaponStatus::READY;
    Delays::Ticket _thaw;
};
