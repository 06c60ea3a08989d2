#include "battle/fighters/actor/character_heath_bar.h"

#include "battle/fighters/mode/battle_world.h"

void CharacterHeathBar::Initialize(bool isEnable, int health, bool isShowText, bool isShowHealth) {
    _isHideArmor = false;
    _shaking.Kill();
    GetObject().SetPosition(_place);
    armorObj->SetScale(1);
    GetObject().SetActive(isEnable);
    slider->SetValue(1);
    healthTxt->SetText(std::to_string(health));
    healthTxt->GetObject().SetActive(isShowText);
    healthObj->SetActive(isShowHealth);
    armorObj->SetActive(false);
    for (const Part<Object>& icon : iconEffectsObj) icon->SetActive(false);
    effectObj->SetActive(false);
}

void CharacterHeathBar::OnHealthChange(int health, float fraction) {
    GetObject().SetActive(true);
    slider->ShowChange(fraction);
    healthTxt->SetText(std::to_string(std::max(health, 0)));
}

void CharacterHeathBar::ShowHit(bool isHurt) {
    constexpr float pixels = 4, shaking = 0.2f, size = 1.35f, beat = 0.09f;
    constexpr int vibrato = 15;
    if (_shaking.IsRunning()) return;
    _shaking = isHurt
                   ? TweenShakePosition(GetObject(), pixels * BattleWorld::UNITS_PER_PIXEL, vibrato, shaking)
                   : TweenScale(*armorObj, {size, size}, beat).SetLoops(2, true);
}

void CharacterHeathBar::OnArmorChange(int armor) {
    if (_isHideArmor) return;
    armorObj->SetActive(armor > 0);
    armorTxt->SetText(std::to_string(armor));
}

void CharacterHeathBar::HideArmor() {
    _isHideArmor = true;
    armorObj->SetActive(false);
}

void CharacterHeathBar::ActiveEffect(bool isActive, WeaponEffectType type) {
    constexpr std::array shown = {WeaponEffectType::SLOW, WeaponEffectType::FREEZE, WeaponEffectType::POISON};
    auto icon = std::ranges::find(shown, type);
    if (icon != shown.end()) ShowIcon(static_cast<size_t>(icon - shown.begin()), isActive);
}

void CharacterHeathBar::ShowIcon(size_t index, bool isActive) {
    iconEffectsObj[index]->SetActive(isActive);
    effectObj->SetActive(
        std::ranges::any_of(iconEffectsObj, [](const Part<Object>& icon) { return icon->IsActiveSelf(); }));
}
