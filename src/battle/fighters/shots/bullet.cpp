#include "battle/fighters/shots/bullet.h"

void Bullet::Bind() {
    baseBulletComponent = GetObject().Find<BaseBulletComponent>();
    autoHide = GetObject().Find<AutoHidePooledObject>();
    GetObject().FindInChildren<DamageDetector>()->OnEnterAction.Listen(
        *this, [this](IDamageable& damageable, CharacterBridge* character) {
            if (character) OnEnterAction(damageable, *character);
        });
}
