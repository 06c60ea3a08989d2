#include "battle/fighters/actor/character_effect_bridge.h"

#include "battle/fighters/arms/weapon_effect.h"

void CharacterEffectBridge::Initialize(::CharacterBridge& characterBridge) {
    Bridge::Initialize(characterBridge);
    RemoveAllEffect();
}

void CharacterEffectBridge::RemoveAllEffect() {
    while (!_weaponEffects.empty()) _weaponEffects.back()->OnExit();
}

WeaponEffect* CharacterEffectBridge::FindEffectWeapon(WeaponEffectType type) const {
    auto found = std::ranges::find(_weaponEffects, type, &WeaponEffect::Type);
    return found == _weaponEffects.end() ? nullptr : *found;
}

int CharacterEffectBridge::CountEffectWeapon(WeaponEffectType type) const {
    return static_cast<int>(std::ranges::count(_weaponEffects, type, &WeaponEffect::Type));
}

void CharacterEffectBridge::AddEffectWeapon(WeaponEffect& effect) { _weaponEffects.push_back(&effect); }

void CharacterEffectBridge::StopEffectWeapon() {
    for (WeaponEffect* effect : _weaponEffects) effect->StopEffect();
}

void CharacterEffectBridge::ResumeEffectWeapon() {
    for (WeaponEffect* effect : _weaponEffects) effect->ResumeEffect();
}
