#pragma once
#include "battle/fighters/actor/character_bridge.h"
#include "battle/fighters/arms/base_weapon.h"

// The hero in battle. In one turn he uses all weapons that are ready, one after the other: he aims, throws at
// the moment of his animation, and goes on when it is over.
class PlayerBridge : public CharacterBridge {
public:
    Part<Object> positionThrow;         // where thrown weapons leave him
    Part<Object> enemyNearestPosition;  // thrown weapons never land closer to him

    // Begins a turn; the call comes at its end, once. The next turn begins only after it.
    void OnUseAttackWeapons(std::vector<BaseWeapon*> attackWeapons, std::function<void()> onFinished);
    // Ends the turn without calling back.
    void StopAttack();
    void ResetDefense();

    void OnAttackEvent() override { FireProjectile().Forget(); }
    void OnAttackFinish() override { CheckCanAttack(_turn).Forget(); }

    FIELDS_BEYOND(CharacterBridge, positionThrow, enemyNearestPosition)

private:
    void GetTarget();
    void LoadDamageTransfer(const BaseWeapon& weapon, CharacterBridge& target);
    Task<> FireProjectile();
    Task<> CheckCanAttack(int turn);
    void EndTurn();

    int _turn = 0;                                   // work of an earlier one ends by itself
    std::deque<Handle<BaseWeapon>> _currentWeapons;  // of this turn, still to be used
    std::function<void()> _onFinished;
    DamageTransfer _damageTransfer;  // prepared for the next weapon
    bool _fireBulletDone = true;
};
