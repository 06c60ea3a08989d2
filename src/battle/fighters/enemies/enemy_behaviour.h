#pragma once
#include "battle/fighters/enemies/enemy_bridge.h"
#include "battle/fighters/enemy_config_data.h"

// Walks until the target is within reach, and attacks as long as it is.
class EnemyBehaviour : public CharacterBehaviour {
public:
    void Initialize(::CharacterBridge& characterBridge) override;
    void Update(float seconds) override;

    // Forgets the fight and walks off to a point of the world; the call comes when he is there.
    void HypnosisEnemy(Vector2 posMoveEnd, std::function<void(::CharacterBridge&)> onDone);
    bool IsHypnosis() const { return _isHypnosis; }

private:
    void CheckCanAttack();

    float _attackRange = 0;
    bool _isHypnosis = false;
    Tween _moveToTarget;
};

// Jumps onto the field. Once he has reached his target he attacks for the rest of his life. Again and again
// he calls for help. After a long fight he hits harder with each call: else helpers who catch all throws, and
// armour that never breaks, could hold him for ever.
class EnemyBossBehaviour : public CharacterBehaviour {
public:
    void Initialize(::CharacterBridge& characterBridge) override;
    void Update(float seconds) override;

    // From where he is to a point of the world. Nobody can harm him until all have seen him; only then he has
    // a target.
    void JumpIn(Vector2 landing);

private:
    void Land() const;
    void Roar() const;
    void CheckCanAttack();
    void CheckCanSpawnMinions(float seconds);
    void LoseTemper();

    float _attackRange = 0;
    EnemyBossConfig _configBoss;
    float _timeCountSpawn = 0;  // until the next call
    float _fought = 0;          // seconds
};
