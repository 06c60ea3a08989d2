#include "battle/fighters/actor/character_heath_bar.h"

void CharacterHeathBar::Initialize(bool isEnable, int health, bool isShowText, bool isShowHealth) {
    _isHideArmor = false;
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
    constexpr float seconds = 0.5f;
    GetObject().SetActive(true);
    slider->TweenTo(fraction, seconds);
    healthTxt->SetText(std::to_string(std::max(health, 0)));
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
