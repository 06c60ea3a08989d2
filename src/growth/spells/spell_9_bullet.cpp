#include "growth/spells/spell_9_bullet.h"

void Spell9Bullet::Initialize(float dame, float spellDuration, float spellInterval, float poisonValue) {
    constexpr Vector2 besideHero{-3.5f, 2.5f};
    Begin(dame, 0);
    _damageTransfer = LoadDamageTransfer();
    _poisonValue = hero->CharacterStatsBridge->GetAttackCalculated(poisonValue, false, false).damage;
    _activePoison = false;
    GetObject().SetWorldPosition(hero->Place() + besideHero);
    StartPulses(spellInterval);
    PlayOnce(*dragonAnimation, "spawn");
    PlaySound();
    Single<Delays>().After(*this, spellDuration + dragonAnimation->AnimationLength("spawn"),
                           [this] { OnExitStatus(); });
}

void Spell9Bullet::Pulse() {
    SpellPulses::Pulse();
    PlayOnce(*dragonAnimation, "attack");
    breath->Play();
}

void Spell9Bullet::OnExitStatus() {
    StopPulses();
    _activePoison = true;
    Pulse();
    dragonAnimation->Play(SkeletonView::ACTOR_TRACK, "die", false).OnComplete([this] { DeSpawn(); });
}

void Spell9Bullet::OnEnterAction(IDamageable& damageable, CharacterBridge& character) {
    constexpr float seconds = 1;
    WeaponEffectConfig poison{_activePoison ? WeaponEffectType::POISON : WeaponEffectType::NONE,
                              _poisonValue};
    if (Strike(damageable, character, _damageTransfer, poison)) ShowImpact(character.Place(), seconds);
}
