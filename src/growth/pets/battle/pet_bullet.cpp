#include "growth/pets/battle/pet_bullet.h"

void PetBullet::Initialize(const DamageTransfer& hit, CharacterBridge& enemy, int petInstanceId,
                           std::vector<EffectData> effectsToEnemy) {
    constexpr float seconds = 2;
    damageTransfer = hit;
    _target = enemy;
    _petInstanceId = petInstanceId;
    _effectsToEnemy = std::move(effectsToEnemy);
    _weaponEffectBehaviours = {};
    baseBulletComponent->Initialize(enemy, nullptr, 1);
    autoHide->Initialize(seconds);
}

void PetBullet::InitEffectWhenDealDame(float value, float duration) {
    _weaponEffectBehaviours = WeaponEffectBehaviours({{effectBonus, value, duration}}, damageTransfer);
}

void PetBullet::OnEnterAction(IDamageable& damageable, CharacterBridge& character) {
    if (!damageable.TakeDamage(damageTransfer)) return;
    AudioUtils::PlaySound(sound).Forget();
    baseBulletComponent->ShowImpact(character);
    if (!CharacterBridge::IsGone(_target)) _weaponEffectBehaviours.ApplyEffectWhenDealDamage(*_target);
    // The target may have died of that: ice kills flying enemies.
    if (!CharacterBridge::IsGone(_target)) {
        _target->CharacterEffectBridge->AddEffects(_effectsToEnemy, _petInstanceId);
    }
    baseBulletComponent->Despawn();
}
