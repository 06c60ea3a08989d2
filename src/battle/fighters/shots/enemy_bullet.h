#pragma once
#include "battle/fighters/shots/bullet.h"

// An enemy's shot at the hero:
//
//   PoolService::Spawn<EnemyBullet>(PoolType::PROJECTILE, PathService::GetEnemyProjectilePath(id), …)
//       .Initialize(hit, hero);
class EnemyBullet : public Bullet {
public:
    void Initialize(const DamageTransfer& hit, CharacterBridge& target);

protected:
    virtual void OnHit() {}  // not called if the hero dodges
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character) override;
};

// Also freezes one of the hero's weapons.
class EnemyFreezeBullet : public EnemyBullet {
protected:
    void OnHit() override;
};
