#pragma once
#include "battle/fighters/actor/character_bridge.h"
#include "battle/fighters/arms/base_weapon.h"

// The hero in battle. In one turn the hero uses all weapons that are ready, one after the other: aims, throws
// at the moment that the animation sets, and continues when it ends.
class PlayerBridge : public CharacterBridge {
public:
    Part<Object> positionThrow;         // where thrown weapons start
    Part<Object> shootDefensePosition;  // where weapons that help the hero start
    Part<Object> enemyNearestPosition;  // thrown weapons never land closer to the hero
    std::vector<Part<Object>> petSpawnPosition;

    // Begins a turn. `onFinished` is called once at its end. Wait for it before you begin the next turn.
    void OnUseAttackWeapons(std::vector<BaseWeapon*> attackWeapons, std::function<void()> onFinished);
    // Ends the turn without calling `onFinished`.
    void StopAttack();
    void ResetDefense() { CharacterStatsBridge->ResetDefense(); }

    void OnAttackEvent() override { FireProjectile().Forget(); }
    void OnAttackFinish() override { CheckCanAttack(_turn).Forget(); }

    // Where pets stand. Pets that have no place of their own share the last one.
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

    int _turn = 0;                                   // a number: tasks of earlier turns end by themselves
    std::deque<Handle<BaseWeapon>> _currentWeapons;  // of this turn, still to be used
    std::function<void()> _onFinished;
    DamageTransfer _damageTransfer;  // prepared for the next weapon
    bool _fireBulletDone = true;
};
