#pragma once
#include "base/handle.h"

// Something that a weapon leaves behind for a while: poison on an enemy, a cloud, a ring.
class LastingEffect {
public:
    virtual ~LastingEffect() = default;
    virtual const Mortal* HandleOwner() const = 0;
    virtual void DespawnEffect() = 0;  // ends it early
};

// All lasting effects of a battle, so that none is left when a wave ends.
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
