#include "battle/fighters/shots/player_bullet.h"

#include "battle/fighters/arms/damage_zones.h"
#include "battle/fighters/hero/player_bridge.h"
#include "core/assets/load_sprite_service.h"

// ---- all of them ----

void PlayerBullet::Bind() {
    Bullet::Bind();
    _iconWeapon = GetObject().FindInChildren<SpriteView>();
}

bool PlayerBullet::Initialize(const DamageTransfer& hit, PlayerBridge& player, Handle<CharacterBridge> aim,
                              const WeaponConfig& weapon, const WeaponLevelConfig& level) {
    const auto& bonuses = player.CharacterBuffSpecialStatsBridge->bonuses;
    damageTransfer = hit;
    target = aim;
    typeAttack = weapon.attackType;
    bool isStraight = typeAttack == TypeAttack::STRAIGHT_THROW;
    damePercentBehind = isStraight ? bonuses.PercentDameToTargetThrowBehind : 1;
    blastSize =
        level.GetValue(WeaponEffectType::BLAST) * player.CharacterStatsBridge->GetStat(StatType::blast_size);
    ShowWeapon(weapon, level);
    if (!baseBulletComponent->Initialize(aim, player.enemyNearestPosition.Get(),
                                         isStraight ? bonuses.NumberTargetWeaponStraightThrow : 1)) {
        baseBulletComponent->Despawn();
        return false;
    }
    weaponEffectBehaviours = WeaponEffectBehaviours(level.weaponEffectConfigs, hit);
    weaponEffectBehaviours.ApplyEffectWhenUse(player);
    autoHide->Initialize(LIFE_TIME);
    return true;
}

// Shows the weapon as it looks at its level. Weapons that shoot show their bullet.
void PlayerBullet::ShowWeapon(const WeaponConfig& weapon, const WeaponLevelConfig& level) {
    bool isShot = weapon.attackType == TypeAttack::SHOOT;
    int index = level.level - 1;
    _iconWeapon->sprite =
        isShot ? LoadSpriteService::LoadSprite(PathService::GetSpriteBullet(weapon.id, index),
                                               PathConstants::BULLET_SPRITE_ATLAS)
               : LoadSpriteService::LoadSprite(PathService::GetSpriteInventory(weapon.id, index),
                                               PathConstants::WEAPON_SPRITE_ATLAS);
}

// ---- those that hurt ----

void PlayerAttackBullet::OnEnterAction(IDamageable& damageable, CharacterBridge& character) {
    if (blastSize > 0) {
        if (!damageable.CanDealDamage(damageTransfer)) return;
        SpawnBlasts();
    } else {
        bool isBehind = _numberTarget > 0;
        DamageTransfer hit(damageTransfer.damage * (isBehind ? damePercentBehind : 1), damageTransfer);
        if (!damageable.TakeDamage(hit)) return;
        if (damageTransfer.SpecificTarget.Get() == &character) damageTransfer.Settle();
        weaponEffectBehaviours.ApplyEffectWhenDealDamage(character);
        ++_numberTarget;
    }
    PlayHit();
    int most = baseBulletComponent->NumberTarget;
    if (most < 0) return;  // flies through all
    baseBulletComponent->ShowImpact(character);
    if (blastSize > 0 || _numberTarget >= most) baseBulletComponent->Despawn();
}

void PlayerAttackBullet::SpawnBlasts() const {
    if (!damageTransfer.SourceDamage) return;
    int count = damageTransfer.SourceDamage->CharacterBuffSpecialStatsBridge->bonuses.NumberBlast;
    for (int index = 0; index < count; ++index) {
        DamageTransfer hit(damageTransfer.damage, damageTransfer.IsCritical, damageTransfer.SourceDamage,
                           target, true, TypeDame::Blast);
        PoolService::Spawn<WeaponBlast>(PoolType::WEAPON, std::string(PathConstants::WEAPON_BLAST_EXPLOSION),
                                        GetObject().WorldPosition(), *GetObject().Parent())
            .Initialize(hit, blastSize, weaponEffectBehaviours);
    }
}

// ---- those that help ----

void PlayerBuffBullet::OnEnterAction(IDamageable&, CharacterBridge&) {
    if (target) {
        weaponEffectBehaviours.ApplyEffectWhenDealDamage(*target);
        baseBulletComponent->ShowImpact(*target);
    }
    PlayHit();
    baseBulletComponent->Despawn();
}
