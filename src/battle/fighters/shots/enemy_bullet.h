#pragma once
#include "battle/fighters/actor/damage_detector.h"
#include "battle/fighters/shots/base_bullet_component.h"
#include "core/assets/auto_hide_pooled_object.h"

// An enemy's shot at the hero:
//
//   PoolService::Spawn<EnemyBullet>(PoolType::PROJECTILE, PathService::GetEnemyProjectilePath(id), …)
//       .Initialize(hit, hero);
class EnemyBullet : public Component {
public:
    void Initialize(const DamageTransfer& hit, CharacterBridge& target);

    void Bind() override;
    void Enabled() override;
    void Disabled() override { _damageTransfer.Settle(); }

protected:
    virtual void OnHit() {}

private:
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character);

    BaseBulletComponent* _baseBulletComponent = nullptr;
    DamageTransfer _damageTransfer;
};

// Freezes one of his weapons, too.
class EnemyFreezeBullet : public EnemyBullet {
protected:
    void OnHit() override;
};
