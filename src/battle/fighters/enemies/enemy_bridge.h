#pragma once
#include "battle/fighters/actor/character_bridge.h"

class EnemyBridge : public CharacterBridge {
public:
    TypeEnemy typeEnemy = TypeEnemy::NORMAL;
    TypeEnemy TypeEnemyCheck = TypeEnemy::NORMAL;  // rank in this life: helpers of a boss are normal

    bool IsBoss() const { return TypeEnemyCheck == TypeEnemy::BOSS; }
    bool IsElite() const { return TypeEnemyCheck == TypeEnemy::ELITE; }

    void Initialize(int id, DeadCallback onCharacterDead, const Stats& stats,
                    ReviveCallback onCharacterRevive = {}) override;
    void OnSetTarget(CharacterBridge* target) override;
    // Walks towards the present position of the target. Each enemy stays in its own lane, so that a crowd
    // does not become one pile.
    void WalkToTarget();

    FIELDS_BEYOND(CharacterBridge, typeEnemy)
};

// Dies at once when ice hits it.
class FlyEnemy : public EnemyBridge {
public:
    void OnCountered() override;
};

// Comes out of the ground when an explosion hits it.
class TunnelerEnemy : public EnemyBridge {
public:
    void OnCountered() override { Actions().isDig = false; }
};

// Absorbs the first hit completely.
class EnemyArmor : public CharacterDamageBridge {
public:
    Part<Object> shieldFx;

    void Initialize(::CharacterBridge& characterBridge) override;
    bool TakeDamage(const DamageTransfer& damageTransfer) override;

    FIELDS_BEYOND(CharacterDamageBridge, shieldFx)

private:
    bool _hasArmor = true;
};
