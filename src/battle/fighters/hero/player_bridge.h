#pragma once
#include "battle/fighters/actor/character_bridge.h"
#include "battle/fighters/arms/base_weapon.h"

// The hero in battle. In one turn he uses all weapons that are ready, one after the other: he aims, throws at
// the moment of his animation, and goes on when it is over.
class PlayerBridge : public CharacterBridge {
public:
    Part<Object> positionThrow;         // where thrown weapons leave him
    Part<Object> shootDefensePosition;  // and those that are for himself
    Part<Object> enemyNearestPosition;  // thrown weapons never land closer to him
    std::vector<Part<Object>> petSpawnPosition;

    // Begins a turn; the call comes at its end, once. The next turn begins only after it.
    void OnUseAttackWeapons(std::vector<BaseWeapon*> attackWeapons, std::function<void()> onFinished);
    // Ends the turn without calling back.
    void StopAttack();
    void ResetDefense() { CharacterStatsBridge->ResetDefense(); }

    void OnAttackEvent() override { FireProjectile().Forget(); }
    void OnAttackFinish() override { CheckCanAttack(_turn).Forget(); }

    // Where his pets stand; the last place for all that have none of their own.
    Object& GetPetSpawnParent(size_t index) const {
        return *petSpawnPosition[std::min(index, petSpawnPosition.size() - 1)];
    }

    FIELDS_BEYOND(CharacterBridge, positionThrow, shootDefensePosition, enemyNearestPosition,
                  petSpawnPosition)

private:
    void GetTarget();
    void LoadDamageTransfer(const BaseWeapon& weapon, CharacterBridge& target);
    Task<> FireProjectile();
    const Object& LaunchPoint(const BaseWeapon& weapon) const;
    Task<> CheckCanAttack(int turn);
    void EndTurn();

    int _turn = 0;                                   // work of an earlier one ends by itself
    std::deque<Handle<BaseWeapon>> _currentWeapons;  // of this turn, still to be used
    std::function<void()> _onFinished;
    DamageTransfer _damageTransfer;  // prepared for the next weapon
    bool _fireBulletDone = true;
};
