#pragma once
#include "base/enum_text.h"
#include "base/handle.h"

class CharacterBridge;

// The kind of a hit. Poison and curses are shown differently; only Blast and All reach who has dug himself
// in.
#define TYPE_DAMES(X) X(Normal, 0) X(Poison, 1) X(Cursed, 2) X(Blast, 3) X(All, 4)
DEFINE_ENUM(TypeDame, TYPE_DAMES)

// One hit on its way from who deals it to whom it reaches. Copied wherever it goes.
//
// A hit that is meant for somebody lowers what is expected to be left of him, so that nobody else shoots at
// who is as good as dead. That ends with Settle: call it once the hit has landed, missed or gone, on any
// copy.
struct DamageTransfer {
    float damage = 0;  // with the attack, the critical hit and the bonuses of who deals it
    bool IsCritical = false;
    bool CanDealDameAll = false;  // hits whomever it touches, although it is meant for one
    Handle<CharacterBridge> SourceDamage;
    Handle<CharacterBridge> SpecificTarget;  // for whom it is meant
    ::TypeDame TypeDame = ::TypeDame::Normal;

    DamageTransfer() = default;
    // Does no damage, but brings what else a weapon does.
    explicit DamageTransfer(Handle<CharacterBridge> source) : SourceDamage(source) {}
    // The only one that is expected by its target.
    DamageTransfer(float damage, bool isCritical, Handle<CharacterBridge> source,
                   Handle<CharacterBridge> specificTarget, bool canDealDameAll, ::TypeDame typeDame);
    // A weaker or stronger copy.
    DamageTransfer(float newDamage, const DamageTransfer& other) : DamageTransfer(other) {
        damage = newDamage;
        _expectation = 0;
    }

    void Settle() const;

private:
    int _expectation = 0;  // the target's number for it
};

// Something that hits can reach. DamageDetector finds it on what a shot or an area touches.
class IDamageable {
public:
    virtual ~IDamageable() = default;
    // False for a hit that it does not take: the shot flies on.
    virtual bool TakeDamage(const DamageTransfer& damageTransfer) = 0;
    virtual bool CanDealDamage(const DamageTransfer& damageTransfer) const = 0;
};
