#include "battle/fighters/hero/player_bridge.h"

#include "battle/fighters/mode/manager_mode_base.h"
#include "battle/fighters/shots/player_bullet.h"
#include "core/assets/path_service.h"

void PlayerBridge::OnUseAttackWeapons(std::vector<BaseWeapon*> attackWeapons,
                                      std::function<void()> onFinished) {
    StopAttack();
    if (CharacterStatsBridge->IsDead()) return onFinished();
    _currentWeapons.assign(attackWeapons.begin(), attackWeapons.end());
    _onFinished = std::move(onFinished);
    GetTarget();
}

void PlayerBridge::StopAttack() {
    ++_turn;
    _currentWeapons.clear();
    _onFinished = nullptr;
    _fireBulletDone = true;
    _damageTransfer.Settle();
    Actions().canAttack = false;
}

void PlayerBridge::ResetDefense() { CharacterStatsBridge->AllStats().ReplaceStat(StatType::defense, 0); }

void PlayerBridge::EndTurn() {
    std::function<void()> onFinished = std::exchange(_onFinished, nullptr);
    StopAttack();
    if (onFinished) onFinished();
}

// A weapon without a target is used up all the same, so that it does not hold up the turn.
void PlayerBridge::GetTarget() {
    while (!CharacterStatsBridge->IsDead() && ManagerModeBase::IsFightRunning() && !_currentWeapons.empty()) {
        Handle<BaseWeapon> weapon = _currentWeapons.front();
        CharacterBridge* target = weapon ? weapon->GetTarget() : nullptr;
        if (target) {
            SetTarget(target);
            LoadDamageTransfer(*weapon, *target);
            Actions().canAttack = true;  // his state machine goes on from here
            return;
        }
        if (weapon) weapon->OnUse();
        _currentWeapons.pop_front();
    }
    EndTurn();
}

void PlayerBridge::LoadDamageTransfer(const BaseWeapon& weapon, CharacterBridge& target) {
    if (weapon.WeaponType() != WeaponType::ATTACK) {
        _damageTransfer = DamageTransfer(this);
        return;
    }
    float strength = weapon.WeaponLevelConfig().GetValue(WeaponEffectType::ATTACK);
    auto attack = CharacterStatsBridge->GetAttackCalculated(strength, true, true);
    _damageTransfer = DamageTransfer(attack.damage, attack.isCritical, this, target, true,
                                     weapon.IsBlastWeapon() ? TypeDame::Blast : TypeDame::Normal);
}

Task<> PlayerBridge::FireProjectile() {
    if (_currentWeapons.empty()) co_return;
    Handle<BaseWeapon> weapon = _currentWeapons.front();
    _currentWeapons.pop_front();
    if (!weapon) co_return;
    weapon->OnUse();
    auto& bullet = PoolService::Spawn<PlayerBullet>(PoolType::PROJECTILE,
                                                    PathService::GetPlayerProjectilePath(weapon->Id),
                                                    positionThrow->WorldPosition(), *GetObject().Parent());
    bullet.Initialize(std::exchange(_damageTransfer, {}), *this, *weapon);
}

Task<> PlayerBridge::CheckCanAttack(int turn) {
    while (!_fireBulletDone) co_await NextFrame(Life());
    if (turn == _turn) GetTarget();
}
