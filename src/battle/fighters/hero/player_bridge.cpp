#include "battle/fighters/hero/player_bridge.h"

#include "base/random.h"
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

void PlayerBridge::EndTurn() {
    std::function<void()> onFinished = std::exchange(_onFinished, nullptr);
    StopAttack();
    if (onFinished) onFinished();
}

// A weapon without a target also counts as used and reloads, so that it does not hold up the turn.
void PlayerBridge::GetTarget() {
    while (!CharacterStatsBridge->IsDead() && ManagerModeBase::IsFightRunning() && !_currentWeapons.empty()) {
        Handle<BaseWeapon> weapon = _currentWeapons.front();
        bool isFrozen = weapon && weapon->Status == WeaponStatus::FREEZE;  // since the turn began
        CharacterBridge* target = weapon && !isFrozen ? weapon->GetTarget() : nullptr;
        if (target) {
            SetTarget(target);
            LoadDamageTransfer(*weapon, *target);
            Actions().canAttack = true;  // the state machine continues from here
            return;
        }
        if (weapon && !isFrozen) weapon->OnUse();
        _currentWeapons.pop_front();
    }
    EndTurn();
}

void PlayerBridge::LoadDamageTransfer(const BaseWeapon& weapon, CharacterBridge& target) {
    _damageTransfer.Settle();  // the hero may aim again before throwing
    if (weapon.WeaponType() != WeaponType::ATTACK) {
        _damageTransfer = DamageTransfer(this);
        return;
    }
    float strength = weapon.WeaponLevelConfig().GetValue(WeaponEffectType::ATTACK);
    auto attack = CharacterStatsBridge->GetAttackCalculated(strength, true, true);
    _damageTransfer = DamageTransfer(attack.damage, attack.isCritical, this, target, true,
                                     weapon.IsBlastWeapon() ? TypeDame::Blast : TypeDame::Normal);
}

const Object& PlayerBridge::LaunchPoint(const BaseWeapon& weapon) const {
    if (weapon.WeaponType() != WeaponType::ATTACK) return *shootDefensePosition;
    return weapon.TypeAttack == TypeAttack::THROW ? *positionThrow : *shootPosition;
}

// All shots of one throw share one hit. The weapon may be gone before the last one starts.
Task<> PlayerBridge::FireProjectile() {
    constexpr float pause = 0.15f;
    if (_currentWeapons.empty()) co_return;
    Handle<BaseWeapon> weapon = _currentWeapons.front();
    _currentWeapons.pop_front();
    if (!weapon) co_return;
    weapon->OnUse();
    const WeaponConfig& config = weapon->Config();
    const WeaponLevelConfig& level = weapon->WeaponLevelConfig();
    std::string key = PathService::GetPlayerProjectilePath(weapon->Id);
    Vector2 start = LaunchPoint(*weapon).WorldPosition();
    DamageTransfer hit = std::exchange(_damageTransfer, {});
    Handle<CharacterBridge> aim = Target;
    int most = CharacterBuffSpecialStatsBridge->bonuses.NumberProjectileLinear;
    bool isSeveral = weapon->TypeAttack == TypeAttack::STRAIGHT_THROW && most > 1;
    int count = isSeveral ? Single<Random>().Range(1, most + 1) : 1;
    int turn = _turn;
    _fireBulletDone = false;
    for (int index = 0; index < count; ++index) {
        if (index > 0) co_await Seconds(pause, Life());
        if (turn != _turn) co_return;
        PoolService::Spawn<PlayerBullet>(PoolType::PROJECTILE, key, start, *GetObject().Parent())
            .Initialize(hit, *this, aim, config, level);
    }
    _fireBulletDone = true;
}

Task<> PlayerBridge::CheckCanAttack(int turn) {
    while (!_fireBulletDone) co_await NextFrame(Life());
    if (turn == _turn) GetTarget();
}
