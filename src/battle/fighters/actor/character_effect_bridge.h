#pragma once
#include "battle/bonuses/effect_data.h"
#include "battle/fighters/actor/bridge.h"
#include "words/weapon_types.h"

class WeaponEffect;

// The effects that run on a fighter: bonuses from skills, gear, pets and the shop, and the ice, poison and
// slowness that weapons leave.
class CharacterEffectBridge : public Bridge {
public:
    void Initialize(::CharacterBridge& characterBridge) override;
    void RemoveAllEffect();  // before the fighter returns to its pool

    // ---- bonuses ----
    // `sourceId` is the instance id of the object that gives the bonus. The same bonus from the same source
    // stacks up to `maxStack` times. If `maxStack` is 0, every call starts another effect beside the others.
    void ActiveEffect(const EffectData& effect, int sourceId);
    // For bonuses that are given repeatedly, for example by a pet. Effects that do not stack start again
    // instead of adding up.
    void AddEffects(const std::vector<EffectData>& effects, int sourceId);
    void RemoveEffect(EffectType type, int sourceId);
    void FixedUpdate(float seconds) override;

    // ---- effects of weapons ----
    WeaponEffect* FindEffectWeapon(WeaponEffectType type) const;  // the first one, or null
    int CountEffectWeapon(WeaponEffectType type) const;
    void AddEffectWeapon(WeaponEffect& effect);
    void RemoveEffectWeapon(WeaponEffect& effect) { std::erase(_weaponEffects, &effect); }
    void RemoveAllEffectWeapon();
    void StopEffectWeapon();  // pauses them
    void ResumeEffectWeapon();

private:
    struct Running {
        int sourceId;
        EffectData given;
        EffectData data;  // `given`, with the value of all stacks
        int numberStack = 1;
        float duration = 0;  // seconds left
        float interval = 0;  // seconds since the last trigger

        bool IsOver() const {
            return data.effectDuration != EffectConstant::DURATION_ENDLESS && duration <= 0;
        }
    };
    void Enter(Running& effect) const;
    void RemoveWhere(auto isRemoved);

    std::vector<Running> _running;
    std::vector<WeaponEffect*> _weaponEffects;  // an effect removes itself before it ends
};
