#include "battle/fighters/shots/enemy_bullet.h"

#include "base/messenger.h"
#include "battle/fighters/mode/battle_messages.h"

void EnemyBullet::Initialize(const DamageTransfer& hit, CharacterBridge& target) {
    constexpr float seconds = 2;
    damageTransfer = hit;
    baseBulletComponent->Initialize(target, nullptr, 1);
    autoHide->Initialize(seconds);
}

void EnemyBullet::OnEnterAction(IDamageable& damageable, CharacterBridge& character) {
    if (!damageable.TakeDamage(damageTransfer)) return;
    if (!character.CharacterDamageBridge->HasDodged()) OnHit();
    baseBulletComponent->ShowImpact(character);
    baseBulletComponent->Despawn();
}

void EnemyFreezeBullet::OnHit() { WorldMessenger::Pub<GameplayScope>(FreezeWeaponMessage{}); }
