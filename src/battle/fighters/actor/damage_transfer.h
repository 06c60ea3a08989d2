#pragma once
#include "base/enum_text.h"
#include "base/handle.h"

class CharacterBridge;

// The type of a hit. Poison and curses look different. Only Blast and All reach enemies underground.
#define TYPE_DAMES(X) X(Normal, 0) X(Poison, 1) X(Cursed, 2) X(Blast, 3) X(All, 4)
DEFINE_ENUM(TypeDame, TYPE_DAMES)

// One hit on its way from a fighter to its target. It can be copied.
//
// A hit with a `SpecificTarget` lowers the predicted health of the target, so that the hero does not aim at
// an enemy that is about to die. This ends with Settle(). Call it on any copy when the hit has landed, missed
// or disappeared.
struct DamageTransfer {
    float damage = 0;  // with the attack, the critical hit and the bonuses of the source
    bool IsCritical = false;
    bool CanDealDameAll = false;  // hits every enemy that it touches, not only `SpecificTarget`
    Handle<CharacterBridge> SourceDamage;
    Handle<CharacterBridge> SpecificTarget;  // the fighter that it is aimed at
    ::TypeDame TypeDame = ::TypeDame::Normal;

    DamageTransfer() = default;
    // A hit without damage, for weapons that only have other effects.
    explicit DamageTransfer(Handle<CharacterBridge> source) : SourceDamage(source) {}
    // Only hits created in this way lower the predicted health of their target.
    DamageTransfer(float damage, bool isCritical, Handle<CharacterBridge> source,
                   Handle<CharacterBridge> specificTarget, bool canDealDameAll, ::TypeDame typeDame);
    // A copy with another damage. Settle() does nothing on it.
    DamageTransfer(float newDamage, const DamageTransfer& other) : DamageTransfer(other) {
        damage = newDamage;
        _expectation = 0;
    }

    void Settle() const;

private:
    int _expectation = 0;  // number from Expect(); 0 for none
};

// Something that can take hits. DamageDetector looks for it on everything that a shot or an area touches.
class IDamageable {
public:
    virtual ~IDamageable() = default;
    // Returns false if it does not take the hit; the shot then flies on.
    virtual bool TakeDamage(const DamageTransfer& damageTransfer) = 0;
    virtual bool CanDealDamage(const DamageTransfer& damageTransfer) const = 0;
};
