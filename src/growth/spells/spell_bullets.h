#pragma once
#include "growth/spells/spell_bullet_components.h"
#include "growth/spells/spell_cast.h"

// What spells send out themselves; companions that fight for them have files of their own.

// Flies off, and goes where it arrives.
class SpellFlight : public SpellCast {
protected:
    void Fly(const CharacterBridge* target, Vector2 nearestPosition);
    void Fly(const CharacterBridge* target, Vector2 nearestPosition, float speed);
};

// A fireball: bursts on whom it touches first and pushes him back.
class Spell1Bullet : public SpellFlight {
public:
    void Initialize(float dameValue, const CharacterBridge* target, Vector2 nearestPosition, float speed,
                    float pushbackValue);

protected:
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character) override;

private:
    float _pushbackValue = 0;
};

// A wave: rolls on through everybody, and washes out who has dug himself in.
class Spell3Bullet : public SpellFlight {
public:
    void Initialize(float damageValue, float speed, Vector2 targetPosition);

protected:
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character) override;
};

// A comet: bursts wherever it comes down.
class Spell4Bullet : public SpellFlight {
public:
    void Initialize(float dameValue, const CharacterBridge* target, Vector2 nearestPosition,
                    float pushBackValue);
    void DeSpawn() override;

protected:
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character) override;

private:
    float _pushbackValue = 0;
};

// A blast of a moment.
class Spell5Bullet : public SpellCast {
public:
    void Initialize(float damageValue);
};

// Lightning, a moment after its cloud.
class Spell8Bullet : public SpellCast {
public:
    void Initialize(float damageValue);
};

// Hits all who are in it again and again.
class SpellPulses : public SpellCast {
protected:
    void StartPulses(float interval);
    void StopPulses();
    virtual void Pulse();

private:
    Delays::Ticket _next;
    Delays::Ticket _end;
};

// A whirlwind: cuts, and slows who is in it.
class Spell6Bullet : public SpellPulses {
public:
    void Initialize(float dame, float spellDuration, float spellInterval, float slowValue);

protected:
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character) override;

private:
    float _slowValue = 0;
    float _spellInterval = 0;
};
