#pragma once
#include "growth/spells/spell_bullet_components.h"
#include "growth/spells/spell_cast.h"

// The shots and areas of the spells. Companions that fight for a spell have their own files.

// A shot that disappears where it arrives.
class SpellFlight : public SpellCast {
protected:
    void Fly(const CharacterBridge* target, Vector2 nearestPosition);
    void Fly(const CharacterBridge* target, Vector2 nearestPosition, float speed);
};

// A fireball. It bursts on the first enemy that it touches and pushes it back.
class Spell1Bullet : public SpellFlight {
public:
    void Initialize(float dameValue, const CharacterBridge* target, Vector2 nearestPosition, float speed,
                    float pushbackValue);

protected:
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character) override;

private:
    float _pushbackValue = 0;
};

// A wave. It rolls through all enemies and also forces those in the ground to come out.
class Spell3Bullet : public SpellFlight {
public:
    void Initialize(float damageValue, float speed, Vector2 targetPosition);

protected:
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character) override;
};

// A comet. It bursts where it comes down.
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

// A short blast.
class Spell5Bullet : public SpellCast {
public:
    void Initialize(float damageValue);
};

// Lightning. It strikes a moment after its cloud has appeared.
class Spell8Bullet : public SpellCast {
public:
    void Initialize(float damageValue);
};

// Hits all enemies in its area at regular intervals.
class SpellPulses : public SpellCast {
protected:
    void StartPulses(float interval);
    void StopPulses();
    virtual void Pulse();

private:
    Delays::Ticket _next;
    Delays::Ticket _end;
};

// A whirlwind. It damages and slows the enemies in its area.
class Spell6Bullet : public SpellPulses {
public:
    void Initialize(float dame, float spellDuration, float spellInterval, float slowValue);

protected:
    void OnEnterAction(IDamageable& damageable, CharacterBridge& character) override;

private:
    float _slowValue = 0;
    float _spellInterval = 0;
};
