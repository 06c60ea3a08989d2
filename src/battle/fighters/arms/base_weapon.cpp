#include "battle/fighters/arms/base_weapon.h"

#include "battle/fighters/mode/gameplay_helper.h"

void BaseWeapon::Initialize(int level, const WeaponConfig& weaponConfig,
                            const ::WeaponLevelConfig& weaponLevelConfig, CharacterBridge& player,
                            const EnemyMap& enemies, Handle<GridItem> inventoryItem) {
    Id = weaponConfig.id;
    Level = level;
    TypeAttack = weaponConfig.attackType;
    _config = &weaponConfig;
    _levelConfig = &weaponLevelConfig;
    _player = player;
    _enemies = &enemies;
    _item = inventoryItem;
    OnReady();
}

float BaseWeapon::CoolDown() const {
    float speed = _player->CharacterStatsBridge->GetAttackSpeed() +
                  _player->CharacterBuffSpecialStatsBridge->GetCooldownWeaponBonus(_config->weaponSpecial);
    return _levelConfig->coolDown / std::max(speed, 0.01f);
}

void BaseWeapon::OnReady() {
    Status = WeaponStatus::READY;
    ShowCoolDown(0);
    _coolDownLeft = CoolDown();
}

// If the weapon freezes while the hero throws it, it reloads after it has thawed.
void BaseWeapon::OnUse() {
    if (Status == WeaponStatus::FREEZE) {
        _statusBeforeFreeze = WeaponStatus::COOLING_DOWN;
        return;
    }
    Status = WeaponStatus::COOLING_DOWN;
    ShowCoolDown(1);
}

CharacterBridge* BaseWeapon::GetTarget() const {
    return GameplayHelper::FindTarget(_config->targetType, *_enemies, _player.Get());
}

void BaseWeapon::Freeze() {
    constexpr float seconds = 3;
    if (Status == WeaponStatus::FREEZE) return;
    _statusBeforeFreeze = std::exchange(Status, WeaponStatus::FREEZE);
    if (_item)
        _item->FreezeWeapon(true, [weapon = Handle(this)] {
            if (weapon) weapon->UnFreeze();
        });
    ShowCoolDown(0);
    _thaw = Single<Delays>().After(*this, seconds, [this] { UnFreeze(); });
}

// The weapon goes on where it stood: ready, or with the seconds that were left.
void BaseWeapon::UnFreeze() {
    if (Status != WeaponStatus::FREEZE) return;
    _thaw.Stop();
    Status = _statusBeforeFreeze;
    if (_item) _item->FreezeWeapon(false, nullptr);
}

void BaseWeapon::ResetWeapon() {
    _thaw.Stop();
    if (_item && Status == WeaponStatus::FREEZE) _item->FreezeWeapon(false, nullptr);
    Status = WeaponStatus::READY;
    ShowCoolDown(0);
    _item = nullptr;
}

void BaseWeapon::Update(float seconds) {
    if (Status != WeaponStatus::COOLING_DOWN || !_player) return;
    _coolDownLeft -= seconds;
    if (_coolDownLeft <= 0) return OnReady();
    ShowCoolDown(_coolDownLeft / CoolDown());
}

void BaseWeapon::ShowCoolDown(float value) const {
    if (_item) _item->SetCoolDownWeapon(value);
}
