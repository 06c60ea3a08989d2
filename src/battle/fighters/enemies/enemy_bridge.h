#pragma once
#include "battle/fighters/actor/character_bridge.h"

class EnemyBridge : public CharacterBridge {
public:
    TypeEnemy typeEnemy = TypeEnemy::NORMAL;
    TypeEnemy TypeEnemyCheck = TypeEnemy::NORMAL;  // as he counts in this life: helpers of a boss are normal

    bool IsBoss() const { return TypeEnemyCheck == TypeEnemy::BOSS; }
    bool IsElite() const { return TypeEnemyCheck == TypeEnemy::ELITE; }

    void Initialize(int id, DeadCallback onCharacterDead, const Stats& stats,
                    ReviveCallback onCharacterRevive = {}) override;
    void OnSetTarget(CharacterBridge* target) override;
    // Walks up to where his target is now, in his own lane, so that a crowd does not become one pile.
    void WalkToTarget();

    FIELDS_BEYOND(CharacterBridge, typeEnemy)
};

// Frost brings him down at once.
class FlyEnemy : public EnemyBridge {
public:
    void OnCountered() override;
};

// A blast throws him out of the ground.
class TunnelerEnemy : public EnemyBridge {
public:
    void OnCountered() override { Actions().isDig = false; }
};

// A shell that swallows the first hit.
class EnemyArmor : public CharacterDamageBridge {
public:
    Part<Object> shieldFx;

    void Initialize(::CharacterBridge& characterBridge) override;
    bool TakeDamage(const DamageTransfer& damageTransfer) override;

    FIELDS_BEYOND(CharacterDamageBridge, shieldFx)

private:
    bool _hasArmor = true;
};
