#include "battle/fighters/enemies/explosion_blast.h"

#include "battle/fighters/actor/character_bridge.h"
#include "battle/fighters/actor/damage_detector.h"
#include "core/assets/auto_hide_pooled_object.h"
#include "core/assets/path_constants.h"

void ExplosionBlast::Spawn(const CharacterBridge& enemy, const DamageTransfer& hit) {
    constexpr float seconds = 0.5f;
    PoolService::Spawn<ExplosionBlast>(PoolType::VFX, std::string(PathConstants::EXPLOSION_BLAST),
                                       enemy.CharacterDamageBridge->HitPosition(),
                                       *enemy.GetObject().Parent())
        .Initialize(hit, seconds);
}

void ExplosionBlast::Bind() {
    GetObject().FindInChildren<DamageDetector>()->OnEnterAction.Listen(
        *this, [this](IDamageable& damageable, CharacterBridge*) { damageable.TakeDamage(_damageTransfer); });
}

void ExplosionBlast::Initialize(const DamageTransfer& hit, float lifeTime) {
    _damageTransfer = hit;
    GetObject().Find<AutoHidePooledObject>()->Initialize(lifeTime);
}
