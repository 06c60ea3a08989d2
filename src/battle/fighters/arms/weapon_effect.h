#pragma once
#include "battle/fighters/actor/character_bridge.h"
#include "battle/fighters/arms/weapon_effect_manager.h"
#include "words/weapon_types.h"

// A lasting effect of a weapon on a fighter: ice, poison or slowness. It follows the fighter, ends by itself
// and undoes its changes.
class WeaponEffect : public Component, public LastingEffect {
public:
    struct Strength {
        WeaponEffectType type = WeaponEffectType::NONE;
        float value = 0;
        float duration = 0;  // seconds
        float interval = 0;  // seconds between two ticks; 0 for none
    };

    // If the target already has the most effects of this type, the first of them is renewed instead.
    static void Apply(const Strength& strength, CharacterBridge& target, Handle<CharacterBridge> source);

    WeaponEffectType Type() const { return _strength.type; }
    virtual void OnUpdateEffect(const Strength& strength);  // renewed by another hit
    void StopEffect() { _isStopped = true; }                // while its target is stopped
    virtual void ResumeEffect() { _isStopped = false; }
    void DespawnEffect() override;
    // Like DespawnEffect(), for effects that end by themselves or because their target died. After a death it
    // calls OnTargetDead() first.
    void OnExit();

    const Mortal* HandleOwner() const override { return Component::HandleOwner(); }
    void Update(float seconds) override;

protected:
    virtual void EnterEffect() {}
    virtual void LeaveEffect() {}
    virtual void OnTriggerInterval() {}
    virtual void OnTargetDead() {}

    const Strength& GetStrength() const { return _strength; }

    Handle<CharacterBridge> target;
    Handle<CharacterBridge> sourceEffect;

private:
    void Initialize(const Strength& strength, CharacterBridge& newTarget, Handle<CharacterBridge> source);
    void Follow();

    Strength _strength;
    float _currentInterval = 0;
    float _dameTakenBonus = 0;  // share of extra damage that the target takes meanwhile
    bool _isStopped = false;
};

class FreezeEffect : public WeaponEffect {
public:
    void OnUpdateEffect(const Strength& strength) override;  // does not renew the ice on bosses
    void ResumeEffect() override;

protected:
    void EnterEffect() override;
    void LeaveEffect() override { target->Actions().freeze = false; }
};

class SlowEffect : public WeaponEffect {
protected:
    void EnterEffect() override { target->CharacterStatsBridge->ChangeSpeed(GetStrength().value); }
    void LeaveEffect() override { target->CharacterStatsBridge->ChangeSpeed(0); }
};

// Does damage at regular intervals. With the right bonuses it kills weak targets, and when its target dies it
// leaves a cloud and spreads to the next enemy.
class PoisonEffect : public WeaponEffect {
public:
    static Strength Of(float damage) {
        return {.type = WeaponEffectType::POISON, .value = damage, .duration = 4.5f, .interval = 0.75f};
    }

protected:
    void OnTriggerInterval() override;
    void OnTargetDead() override;

private:
    void Execute();
    void SpawnCloud();
};
