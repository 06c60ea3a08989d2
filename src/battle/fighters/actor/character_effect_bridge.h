#pragma once
#include "battle/fighters/actor/bridge.h"
#include "words/weapon_types.h"

class WeaponEffect;

// What runs on a fighter for a while: the ice, poisons and slows that weapons have left on him.
class CharacterEffectBridge : public Bridge {
public:
    void Initialize(::CharacterBridge& characterBridge) override;
    void RemoveAllEffect();  // before he goes back to his pool

    // ---- of weapons ----
    WeaponEffect* FindEffectWeapon(WeaponEffectType type) const;  // the first one, or null
    int CountEffectWeapon(WeaponEffectType type) const;
    void AddEffectWeapon(WeaponEffect& effect);
    void RemoveEffectWeapon(WeaponEffect& effect) { std::erase(_weaponEffects, &effect); }
    void StopEffectWeapon();  // they wait
    void ResumeEffectWeapon();

private:
    std::vector<WeaponEffect*> _weaponEffects;  // each leaves before it ends
};
