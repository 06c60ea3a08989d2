#pragma once
#include "base/handle.h"

// Something that weapons leave on the field for a while: a poison on its victim, a cloud, a ring.
class LastingEffect {
public:
    virtual ~LastingEffect() = default;
    virtual const Mortal* HandleOwner() const = 0;
    virtual void DespawnEffect() = 0;  // before its time
};

// All of them in one battle, so that a wave can end without leftovers.
class WeaponEffectManager {
public:
    void AddEffect(LastingEffect& effect) {
        std::erase_if(_effects, [](const Handle<LastingEffect>& known) { return !known; });
        if (std::ranges::find(_effects, Handle(effect)) == _effects.end()) _effects.emplace_back(effect);
    }
    void RemoveEffect(LastingEffect& effect) { std::erase(_effects, Handle(effect)); }
    void DespawnAllEffect() {
        for (const Handle<LastingEffect>& effect : std::exchange(_effects, {})) {
            if (effect) effect->DespawnEffect();
        }
    }

private:
    std::vector<Handle<LastingEffect>> _effects;
};
