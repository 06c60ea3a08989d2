#pragma once
#include "battle/fighters/actor/character_bridge.h"
#include "battle/weapons/weapon_config_data.h"

// One thing that a weapon does besides its damage, like poison, ice or healing. Shots and explosions have a
// list of them and apply each to every fighter that they hit.
class WeaponEffectBehaviour {
public:
    virtual ~WeaponEffectBehaviour() = default;

    WeaponEffectConfig config;
    DamageTransfer damageTransfer;        // the hit that it belongs to
    Handle<CharacterBridge> ownerBridge;  // source of the hit

    void Initialize(const WeaponEffectConfig& effectConfig, const DamageTransfer& hit) {
        config = effectConfig;
        damageTransfer = hit;
        ownerBridge = hit.SourceDamage;
    }

    // Call these only while `ownerBridge` exists.
    virtual void ApplyEffectWhenDealDamage(CharacterBridge& target) const {}
    virtual void ApplyEffectWhenUse(CharacterBridge& player) const {}  // when the shot starts
};

// The effects of one shot, which never change. Its explosions share them.
class WeaponEffectBehaviours {
public:
    WeaponEffectBehaviours() = default;
    // Creates all effects of a weapon except damage and explosion: those are the task of the shot.
    WeaponEffectBehaviours(const std::vector<WeaponEffectConfig>& configs, const DamageTransfer& hit);

    void ApplyEffectWhenDealDamage(CharacterBridge& target) const;
    void ApplyEffectWhenUse(CharacterBridge& player) const;

private:
    std::vector<std::shared_ptr<const WeaponEffectBehaviour>> _behaviours;
};

struct WeaponEffectBehaviourHelper {
    // Returns null for types that the shots handle themselves.
    static std::unique_ptr<WeaponEffectBehaviour> GetWeaponEffectBehaviour(WeaponEffectType type);
};
