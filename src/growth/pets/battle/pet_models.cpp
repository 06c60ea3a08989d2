#include "growth/pets/battle/pet_models.h"

#include "base/random.h"
#include "core/assets/path_service.h"

// ---- shooters ----

void PetFireProjectile::ToggleFightStatus(bool fight) {
    PetBase::ToggleFightStatus(fight);
    if (!fight && _petBulletCache) _petBulletCache->DeSpawn();
}

void PetFireProjectile::Attack() {
    Fire(ownerBridge->CharacterStatsBridge->GetPetAttackCalculated(petSkillEffectData.skillValue),
         GetEffectActiveForEnemy());
}

void PetFireProjectile::Fire(float damage, std::vector<EffectData> effectsToEnemy) {
    CharacterBridge* target = GetTarget();
    if (!target) return;
    PetBullet& bullet =
        PoolService::Spawn<PetBullet>(PoolType::PROJECTILE, PathService::GetPetProjectile(Id()),
                                      posFire->WorldPosition(), *ownerBridge->GetObject().Parent());
    DamageTransfer hit(damage, false, ownerBridge.Get(), target, true, TypeDame::Normal);
    bullet.Initialize(hit, *target, GetObject().InstanceId(), std::move(effectsToEnemy));
    if (IsActiveSpecialEffect()) {
        bullet.InitEffectWhenDealDame(petSkillEffectData.skillDameValue, petSkillEffectData.skillInterval);
    }
    _petBulletCache = bullet;
}

bool PetFireProjectile::IsActiveSpecialEffect() const {
    float chance = petSkillEffectData.skillValueSpecial;
    if (chance <= 0) return false;
    chance += ownerBridge->CharacterStatsBridge->GetStat(StatType::pet_cast_skill_chance);
    return Single<Random>().Range(0.001f, 1.0f) <= chance;
}
