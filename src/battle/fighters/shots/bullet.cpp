#include "battle/fighters/shots/bullet.h"

void Bullet::Bind() {
    baseBulletComponent = GetObject().Find<BaseBulletComponent>();
    autoHide = GetObject().Find<AutoHidePooledObject>();
}

// In each of its lives anew: what a pooled object listens to ends with the life.
void Bullet::Enabled() {
    GetObject().FindInChildren<DamageDetector>()->OnEnterAction.Listen(
        *this, [this](IDamageable& damageable, CharacterBridge* character) {
            if (character) OnEnterAction(damageable, *character);
        });
}
