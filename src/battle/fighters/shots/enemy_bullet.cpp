#include "battle/fighters/shots/enemy_bullet.h"

#include "base/messenger.h"
#include "battle/fighters/mode/battle_messages.h"

void EnemyBullet::Bind() { _baseBulletComponent = GetObject().Find<BaseBulletComponent>(); }

void EnemyBullet::Enabled() {
    GetObject().FindInChildren<DamageDetector>()->OnEnterAction.Listen(
        *this, [this](IDamageable& damageable, CharacterBridge* character) {
            if (character) OnEnterAction(damageable, *character);
        });
}

void EnemyBullet::Initialize(const DamageTransfer& hit, CharacterBridge& target) {
    constexpr float seconds = 2;
    _damageTransfer = hit;
    _baseBulletComponent->Initialize(target, nullptr, 1);
    GetObject().Find<AutoHidePooledObject>()->Initialize(seconds);
}

void EnemyBullet::OnEnterAction(IDamageable& damageable, CharacterBridge& character) {
    if (!damageable.TakeDamage(_damageTransfer)) return;
    OnHit();
    _baseBulletComponent->ShowImpact(character);
    _baseBulletComponent->Despawn();
}

void EnemyFreezeBullet::OnHit() { WorldMessenger::Pub<GameplayScope>(FreezeWeaponMessage{}); }
