#pragma once
#include "battle/fighters/actor/character_bridge.h"
#include "core/assets/pool_service.h"

// Circles over the head of an enemy who has been talked into leaving, until he is gone.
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
