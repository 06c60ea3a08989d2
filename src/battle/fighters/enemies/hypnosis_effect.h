#pragma once
#include "battle/fighters/actor/character_bridge.h"
#include "core/assets/pool_service.h"

// Circles above the head of a hypnotized enemy, until it has left.
class HypnosisEffect : public Component {
public:
    void Initialize(CharacterBridge& enemy) {
        _enemy = enemy;
        _life = LifeOf(enemy);
    }
    void Update(float) override {
        if (_life.Ended()) return PoolService::Despawn(GetObject());
        if (_enemy) GetObject().SetWorldPosition(_enemy->CharacterStatsBridge->HeathBarPos());
    }

private:
    Handle<CharacterBridge> _enemy;
    LifeHandle _life;
};
