#pragma once
#include "battle/fighters/enemies/enemy_bridge.h"
#include "battle/fighters/enemy_config_data.h"

// Walks until the target is within reach, and attacks while it is.
class EnemyBehaviour : public CharacterBehaviour {
public:
    void Initialize(::CharacterBridge& characterBridge) override;
    void Update(float seconds) override;

    // The enemy stops fighting and walks to a point of the world. `onDone` is called when it arrives.
    void HypnosisEnemy(Vector2 posMoveEnd, std::function<void(::CharacterBridge&)> onDone);
    bool IsHypnosis() const { return _isHypnosis; }

private:
    void CheckCanAttack();

    float _attackRange = 0;
    bool _isHypnosis = false;
    Tween _moveToTarget;
};

// A boss. It jumps onto the field, and attacks as soon as its target is within reach. It calls helpers at
// regular intervals. After two minutes each call also makes it stronger. Otherwise a fight could last for
// ever, if the helpers catch all throws and the hero's armour never breaks.
class EnemyBossBehaviour : public CharacterBehaviour {
public:
    void Initialize(::CharacterBridge& characterBridge) override;
    void Update(float seconds) override;

    // Jumps from its position to a point of the world. Until the player has seen the boss arrive, it cannot
    // be hurt and has no target.
    void JumpIn(Vector2 landing);

private:
    void Land() const;
    void Roar() const;
    void CheckCanAttack();
    void CheckCanSpawnMinions(float seconds);
    void LoseTemper();

    float _attackRange = 0;
    EnemyBossConfig _configBoss;
    float _timeCountSpawn = 0;  // seconds until the next call
    float _fought = 0;          // seconds
};
