#pragma once
#include "battle/fighters/health_fill.h"
#include "engine/text.h"
#include "words/weapon_types.h"

// Shown above a fighter: health, armour, and icons of the effects that weaken it.
class CharacterHeathBar : public Component {
public:
    Part<HealthFill> slider;
    Part<TextView> healthTxt;
    Part<TextView> armorTxt;
    Part<Object> healthObj;
    Part<Object> armorObj;
    Part<Object> effectObj;
    std::vector<Part<Object>> iconEffectsObj;  // in this order: slow, freeze, poison, more damage taken

    // Call it at each spawn. The bar starts full.
    void Initialize(bool isEnable, int health, bool isShowText, bool isShowHealth);
    void OnHealthChange(int health, float fraction);
    void ShowHit(bool isHurt);  // false: the armour has taken the whole hit
    void OnArmorChange(int armor);
    void HideArmor();  // until the next Initialize or ShowArmor
    void ShowArmor() { _isHideArmor = false; }
    void ActiveEffect(bool isActive, WeaponEffectType type);
    void ActiveEffectBonusDameTake(bool isActive) { ShowIcon(3, isActive); }

    void Bind() override { _place = GetObject().Position(); }
    FIELDS(slider, healthTxt, armorTxt, healthObj, armorObj, effectObj, iconEffectsObj)

private:
    void ShowIcon(size_t index, bool isActive);

    bool _isHideArmor = false;
    Vector2 _place;
    Tween _shaking;
};
