#pragma once
#include "battle/fighters/actor/character_bridge.h"
#include "battle/weapons/weapon_config_data.h"

// One of the things that a weapon does besides its damage: poison, freeze, heal and so on. Shots and
// explosions carry a list of them and call each for whomever they hit.
class WeaponEffectBehaviour {
public:
    virtual ~WeaponEffectBehaviour() = default;

    WeaponEffectConfig config;
    DamageTransfer damageTransfer;        // the hit that it comes with
    Handle<CharacterBridge> ownerBridge;  // who dealt it

    void Initialize(const WeaponEffectConfig& effectConfig, const DamageTransfer& hit) {
        config = effectConfig;
        damageTransfer = hit;
        ownerBridge = hit.SourceDamage;
    }

    // Call these while the owner is still there.
    virtual void ApplyEffectWhenDealDamage(CharacterBridge& target) const {}
    virtual void ApplyEffectWhenUse(CharacterBridge& player) const {}  // as the shot leaves
};

// Shared by a shot and the explosions that it leaves behind; not changed once it is made.
class WeaponEffectBehaviours {
public:
    WeaponEffectBehaviours() = default;
    // All that a weapon does but for the damage and the explosion, which are up to the shot.
    WeaponEffectBehaviours(const std::vector<WeaponEffectConfig>& configs, const DamageTransfer& hit);

    void ApplyEffectWhenDealDamage(CharacterBridge& target) const;
    void ApplyEffectWhenUse(CharacterBridge& player) const;

private:
    std::vector<std::shared_ptr<const WeaponEffectBehaviour>> _behaviours;
};

struct WeaponEffectBehaviourHelper {
    // Null for what shots do by themselves.
    static std::unique_ptr<WeaponEffectBehaviour> GetWeaponEffectBehaviour(WeaponEffectType type);
};
