#pragma once
#include "battle/fighters/actor/character_bridge.h"
#include "battle/fighters/arms/weapon_effect_manager.h"
#include "words/weapon_types.h"

// What a weapon leaves on somebody for a while: ice, poison, a slow walk. It sits on him, ends by itself and
// takes back what it did.
class WeaponEffect : public Component, public LastingEffect {
public:
    struct Strength {
        WeaponEffectType type = WeaponEffectType::NONE;
        float value = 0;
        float duration = 0;  // seconds
        float interval = 0;  // seconds between two ticks; 0 for none
    };

    // On whoever carries as many of the kind as he can, the first one only lasts longer.
    static void Apply(const Strength& strength, CharacterBridge& target, Handle<CharacterBridge> source);

    WeaponEffectType Type() const { return _strength.type; }
    virtual void OnUpdateEffect(const Strength& strength);  // renewed by another hit
    void StopEffect() { _isStopped = true; }                // while its target is stopped
    virtual void ResumeEffect() { _isStopped = false; }
    void DespawnEffect() override;
    // The same when it ends by itself or with its target: what his death sets free comes first.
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
    float _dameTakenBonus = 0;  // its target takes so much more of all hits
    bool _isStopped = false;
};

class FreezeEffect : public WeaponEffect {
public:
    void OnUpdateEffect(const Strength& strength) override;  // bosses thaw in time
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

// Bites again and again. With the right bonuses it finishes off the weak, and leaves a cloud or jumps to the
// next enemy when its victim dies.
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
