#include "growth/spells/spell_bullets.h"

void SpellFlight::Fly(const CharacterBridge* target, Vector2 nearestPosition) {
    GetObject().Find<BaseSpellBulletComponent>()->Launch(target, nearestPosition).OnComplete([this] {
        DeSpawn();
    });
}

void SpellFlight::Fly(const CharacterBridge* target, Vector2 nearestPosition, float speed) {
    GetObject().Find<BaseSpellBulletComponent>()->speed = speed;
    Fly(target, nearestPosition);
}

// ---- the fireball ----

void Spell1Bullet::Initialize(float dameValue, const CharacterBridge* target, Vector2 nearestPosition,
                              float speed, float pushbackValue) {
    constexpr float longest = 2;
    _pushbackValue = pushbackValue;
    Begin(dameValue, longest);
    Fly(target, nearestPosition, speed);
}

void Spell1Bullet::OnEnterAction(IDamageable& damageable, CharacterBridge& character) {
    WeaponEffectConfig push{WeaponEffectType::PUSH_BACK, _pushbackValue};
    if (!Strike(damageable, character, LoadDamageTransfer(), push)) return;
    PlaySound();
    ShowImpact(character.CharacterDamageBridge->HitPosition());
    DeSpawn();
}

// ---- the wave ----

void Spell3Bullet::Initialize(float damageValue, float speed, Vector2 targetPosition) {
    constexpr float longest = 3;
    Begin(damageValue, longest);
    Fly(nullptr, targetPosition, speed);
    PlaySound();
}

void Spell3Bullet::OnEnterAction(IDamageable& damageable, CharacterBridge& character) {
    if (!Strike(damageable, character, LoadDamageTransfer(TypeDame::All))) return;
    ShowImpact(character.CharacterDamageBridge->HitPosition());
}

// ---- the comet ----

void Spell4Bullet::Initialize(float dameValue, const CharacterBridge* target, Vector2 nearestPosition,
                              float pushBackValue) {
    constexpr float longest = 5;
    _pushbackValue = pushBackValue;
    Begin(dameValue, longest);
    Fly(target, nearestPosition);
}

void Spell4Bullet::OnEnterAction(IDamageable& damageable, CharacterBridge& character) {
    WeaponEffectConfig push{WeaponEffectType::PUSH_BACK, _pushbackValue};
    if (Strike(damageable, character, LoadDamageTransfer(), push)) DeSpawn();
}

void Spell4Bullet::DeSpawn() {
    PlaySound();
    ShowImpact(GetObject().WorldPosition());
    SpellFlight::DeSpawn();
}

// ---- blasts ----

void Spell5Bullet::Initialize(float damageValue) {
    constexpr float seconds = 0.5f;
    Begin(damageValue, seconds);
    PlaySound();
}

void Spell8Bullet::Initialize(float damageValue) {
    constexpr float warning = 0.5f, seconds = 1;
    Begin(damageValue, seconds);
    Object& touch = GetObject().FindInChildren<DamageDetector>()->GetObject();
    touch.SetActive(false);
    Single<Delays>().After(*this, warning, [this, &touch] {
        touch.SetActive(true);
        PlaySound();
    });
}

// ---- regular hits ----

void SpellPulses::StartPulses(float interval) {
    Pulse();
    _next = Single<Delays>().After(*this, interval, [this, interval] { StartPulses(interval); });
}

void SpellPulses::StopPulses() { _next.Stop(); }

// Only hits enemies that are in the area at this moment.
void SpellPulses::Pulse() {
    constexpr float moment = 0.05f;
    Object& touch = GetObject().FindInChildren<DamageDetector>()->GetObject();
    touch.SetActive(false);
    touch.SetActive(true);
    _end.Stop();
    _end = Single<Delays>().After(*this, moment, [&touch] { touch.SetActive(false); });
}

void Spell6Bullet::Initialize(float dame, float spellDuration, float spellInterval, float slowValue) {
    _slowValue = slowValue;
    _spellInterval = spellInterval;
    Begin(dame, 2 * spellDuration);
    StartPulses(spellInterval);
    PlaySound();
}

void Spell6Bullet::OnEnterAction(IDamageable& damageable, CharacterBridge& character) {
    WeaponEffectConfig slow{WeaponEffectType::SLOW, _slowValue, _spellInterval};
    if (Strike(damageable, character, LoadDamageTransfer(), slow))
        ShowImpact(character.Place(), _spellInterval);
}
