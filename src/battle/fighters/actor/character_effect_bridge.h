#pragma once
#include "battle/bonuses/effect_data.h"
#include "battle/fighters/actor/bridge.h"
#include "words/weapon_types.h"

class WeaponEffect;

// What runs on a fighter for a while: bonuses of his skills, gear, pets and the shop, and the ice, poisons
// and slows that weapons have left on him.
class CharacterEffectBridge : public Bridge {
public:
    void Initialize(::CharacterBridge& characterBridge) override;
    void RemoveAllEffect();  // before he goes back to his pool

    // ---- bonuses ----
    // The source is whatever gives the bonus, by the instance id of its object. The same kind from the same
    // source stacks as often as it may; one that does not stack at all runs beside the others.
    void ActiveEffect(const EffectData& effect, int sourceId);
    // What somebody gives again and again, like a pet: one that does not stack begins anew.
    void AddEffects(const std::vector<EffectData>& effects, int sourceId);
    void RemoveEffect(EffectType type, int sourceId);
    void FixedUpdate(float seconds) override;

    // ---- of weapons ----
    WeaponEffect* FindEffectWeapon(WeaponEffectType type) const;  // the first one, or null
    int CountEffectWeapon(WeaponEffectType type) const;
    void AddEffectWeapon(WeaponEffect& effect);
    void RemoveEffectWeapon(WeaponEffect& effect) { std::erase(_weaponEffects, &effect); }
    void RemoveAllEffectWeapon();
    void StopEffectWeapon();  // they wait
    void ResumeEffectWeapon();

private:
    struct Running {
        int sourceId;
        EffectData given;
        EffectData data;  // as it counts with its stacks
        int numberStack = 1;
        float duration = 0;  // seconds left
        float interval = 0;  // seconds since it last triggered

        bool IsOver() const {
            return data.effectDuration != EffectConstant::DURATION_ENDLESS && duration <= 0;
        }
    };
    void Enter(Running& effect) const;
    void RemoveWhere(auto isRemoved);

    std::vector<Running> _running;
    std::vector<WeaponEffect*> _weaponEffects;  // each leaves before it ends
};
