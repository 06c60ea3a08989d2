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
    // Walks straight to where his target is now.
    void WalkToTarget();

    FIELDS_BEYOND(CharacterBridge, typeEnemy)
};

// Walks until the target is within reach, and attacks as long as it is.
class EnemyBehaviour : public CharacterBehaviour {
public:
    void Initialize(::CharacterBridge& characterBridge) override;
    void Update(float seconds) override;

private:
    void CheckCanAttack();

    float _attackRange = 0;
};
