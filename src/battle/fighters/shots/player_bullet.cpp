#include "battle/fighters/shots/player_bullet.h"

#include "battle/fighters/hero/player_bridge.h"

void PlayerBullet::Bind() {
    baseBulletComponent = GetObject().Find<BaseBulletComponent>();
    _autoHide = GetObject().Find<AutoHidePooledObject>();
}

bool PlayerBullet::Initialize(const DamageTransfer& hit, PlayerBridge& player, const BaseWeapon&) {
    damageTransfer = hit;
    if (!baseBulletComponent->Initialize(player.Target, player.enemyNearestPosition.Get(), 1)) {
        baseBulletComponent->Despawn();
        return false;
    }
    _autoHide->Initialize(LIFE_TIME);
    return true;
}

// In each of its lives anew: what a pooled object listens to ends with the life.
void PlayerAttackBullet::Enabled() {
    GetObject().FindInChildren<DamageDetector>()->OnEnterAction.Listen(
        *this, [this](IDamageable& damageable, CharacterBridge* character) {
            OnEnterAction(damageable, character);
        });
}

void PlayerAttackBullet::OnEnterAction(IDamageable& damageable, CharacterBridge*) {
    if (damageable.TakeDamage(damageTransfer)) baseBulletComponent->Despawn();
}
