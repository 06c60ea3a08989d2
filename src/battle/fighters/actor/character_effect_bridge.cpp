#include "battle/fighters/actor/character_effect_bridge.h"

#include "battle/fighters/actor/running_effects.h"
#include "battle/fighters/arms/weapon_effect.h"

void CharacterEffectBridge::Initialize(::CharacterBridge& characterBridge) {
    Bridge::Initialize(characterBridge);
    _running.clear();  // the stats were reset, so there is nothing to undo
}

void CharacterEffectBridge::RemoveAllEffect() {
    RemoveWhere([](const Running&) { return true; });
    RemoveAllEffectWeapon();
}

// ---- bonuses ----

void CharacterEffectBridge::ActiveEffect(const EffectData& effect, int sourceId) {
    if (!RunningEffects::Exists(effect.effectType)) return;
    auto known = std::ranges::find_if(_running, [&](const Running& running) {
        return running.sourceId == sourceId && running.data.effectType == effect.effectType &&
               running.data.effectTargetId == effect.effectTargetId && !running.IsOver();
    });
    if (effect.maxStack <= 0 || known == _running.end()) {
        Enter(_running.emplace_back(Running{sourceId, effect, effect}));
    } else if (known->numberStack < effect.maxStack) {
        RunningEffects::Exit(*CharacterBridge, known->data);
        known->data.effectValue = known->given.effectValue * static_cast<float>(++known->numberStack);
        Enter(*known);
    }
}

void CharacterEffectBridge::AddEffects(const std::vector<EffectData>& effects, int sourceId) {
    for (const EffectData& effect : effects) {
        if (effect.maxStack <= 0) RemoveEffect(effect.effectType, sourceId);
    }
    for (const EffectData& effect : effects) ActiveEffect(effect, sourceId);
}

void CharacterEffectBridge::Enter(Running& effect) const {
    effect.duration = effect.data.effectDuration;
    effect.interval = 0;
    RunningEffects::Enter(*CharacterBridge, effect.data);
}

void CharacterEffectBridge::RemoveEffect(EffectType type, int sourceId) {
    RemoveWhere(
        [&](const Running& effect) { return effect.data.effectType == type && effect.sourceId == sourceId; });
}

void CharacterEffectBridge::RemoveWhere(auto isRemoved) {
    for (size_t index = 0; index < _running.size();) {
        if (!isRemoved(_running[index])) {
            ++index;
            continue;
        }
        EffectData gone = _running[index].data;
        _running.erase(_running.begin() + static_cast<std::ptrdiff_t>(index));
        RunningEffects::Exit(*CharacterBridge, gone);
    }
}

void CharacterEffectBridge::FixedUpdate(float seconds) {
    for (Running& effect : _running) {
        effect.duration -= seconds;
        effect.interval += seconds;
        if (effect.data.effectInterval <= 0 || effect.interval < effect.data.effectInterval) continue;
        effect.interval = 0;
        RunningEffects::OnIntervalTrigger(*CharacterBridge, effect.data);
    }
    RemoveWhere([](const Running& effect) { return effect.IsOver(); });
}

// ---- effects of weapons ----

WeaponEffect* CharacterEffectBridge::FindEffectWeapon(WeaponEffectType type) const {
    auto found = std::ranges::find(_weaponEffects, type, &WeaponEffect::Type);
    return found == _weaponEffects.end() ? nullptr : *found;
}

int CharacterEffectBridge::CountEffectWeapon(WeaponEffectType type) const {
    return static_cast<int>(std::ranges::count(_weaponEffects, type, &WeaponEffect::Type));
}

void CharacterEffectBridge::AddEffectWeapon(WeaponEffect& effect) { _weaponEffects.push_back(&effect); }

void CharacterEffectBridge::RemoveAllEffectWeapon() {
    while (!_weaponEffects.empty()) _weaponEffects.back()->OnExit();
}

void CharacterEffectBridge::StopEffectWeapon() {
    for (WeaponEffect* effect : _weaponEffects) effect->StopEffect();
}

void CharacterEffectBridge::ResumeEffectWeapon() {
    for (WeaponEffect* effect : _weaponEffects) effect->ResumeEffect();
}
