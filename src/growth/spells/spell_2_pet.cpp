#include "growth/spells/spell_2_pet.h"

#include "battle/fighters/mode/gameplay_helper.h"
#include "core/assets/path_service.h"

void Spell2Bullet::Initialize(const DamageTransfer& damageTransfer, const CharacterBridge& target,
                              float speed) {
    constexpr float longest = 2;
    _damageTransfer = damageTransfer;
    Begin(0, longest);
    Fly(&target, {}, speed);
}

void Spell2Bullet::OnEnterAction(IDamageable& damageable, CharacterBridge& character) {
    if (!Strike(damageable, character, _damageTransfer)) return;
    PlaySound();
    ShowImpact(character.CharacterDamageBridge->HitPosition());
    DeSpawn();
}

void Spell2Pet::Initialize(const SpellConfigCsv& spellConfig) {
    _spellConfig = spellConfig;
    _attackCooldown = 0;
    _bulletCache = nullptr;
    Begin(spellConfig.spellDamage, 0);
}

void Spell2Pet::DeSpawn() {
    if (_bulletCache) _bulletCache->DeSpawn();
    SpellCast::DeSpawn();
}

void Spell2Pet::Update(float seconds) {
    if (_attackCooldown > 0) {
        _attackCooldown -= seconds;
    } else if (CharacterBridge* target = GameplayHelper::GetSpellTarget(_spellConfig.targetType)) {
        _attackCooldown = _spellConfig.spellPetCooldown;
        Shoot(*target);
    }
}

void Spell2Pet::Shoot(CharacterBridge& target) {
    PlayOnce(*figure, "attack");
    Spell2Bullet& bullet = PoolService::Spawn<Spell2Bullet>(
        PoolType::PROJECTILE, PathService::GetSpellProjectile(_spellConfig.spellId),
        shootPosition->WorldPosition(), *hero->GetObject().Parent());
    bullet.Initialize(LoadDamageTransfer(), target, _spellConfig.spellAttackSpeed);
    _bulletCache = bullet;
}
