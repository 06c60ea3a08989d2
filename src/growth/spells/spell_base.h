#pragma once
#include "core/assets/path_service.h"
#include "growth/spells/spell_cast.h"
#include "growth/spells/spell_config_data.h"

// A spell that the hero brings into battle. During a fight it is cast each time its cooldown is over.
// TriggerSpell() does what the spell does. Everything that it has put on the field disappears at the end of
// the wave.
class SpellBase : public Component {
public:
    SpellConfigCsv spellConfig;  // with the player's bonuses

    // Call this in each battle.
    void Initialize(const SpellConfigCsv& targetSpellConfig);
    void Reset();
    virtual void TriggerSpell() = 0;

    void ToggleFightStatus(bool isFight) { _isFight = isFight; }
    void ResetSpellTimer() { _remainTime = spellConfig.spellCooldown; }

    void Update(float seconds) override;

protected:
    static PlayerBridge& Hero();
    CharacterBridge* Target() const;
    // The point that the spell aims at if there is no target.
    Vector2 AimPoint() const { return Hero().Place() + Vector2{spellConfig.spellRange, 0}; }
    // The position of the target, but at the height of the hero.
    Vector2 TargetOnPath() const;

    // Casts now. A double spell is cast once more after a moment.
    void Cast(bool isDouble, const std::function<void()>& cast);
    // Draws whether the spell is double, for spells with a chance in percent.
    bool IsDouble() const;

    template <class T>
    T& Spawn(Vector2 position) {
        return Remember(PoolService::Spawn<T>(PoolType::PROJECTILE,
                                              PathService::GetSpellProjectile(spellConfig.spellId), position,
                                              *Hero().GetObject().Parent()));
    }
    template <class T>
    T& Remember(T& cast) {
        _bulletCache.push_back(cast);
        return cast;
    }
    size_t CountCasts() const { return _bulletCache.size(); }

private:
    bool _isFight = false;
    float _remainTime = 0;                        // until the next cast
    std::vector<Handle<SpellCast>> _bulletCache;  // everything that was cast since the last reset
};
