#pragma once
#include "core/assets/path_service.h"
#include "growth/spells/spell_cast.h"
#include "growth/spells/spell_config_data.h"

// A spell that the hero brings along: while he fights it is cast again and again, each time its cooldown is
// over. What a cast does is up to each spell; whatever it has put on the field goes with the wave.
class SpellBase : public Component {
public:
    SpellConfigCsv spellConfig;  // with the player's bonuses

    // In each battle anew.
    void Initialize(const SpellConfigCsv& targetSpellConfig);
    void Reset();
    virtual void TriggerSpell() = 0;

    void ToggleFightStatus(bool isFight) { _isFight = isFight; }
    void ResetSpellTimer() { _remainTime = spellConfig.spellCooldown; }

    void Update(float seconds) override;

protected:
    static PlayerBridge& Hero();
    CharacterBridge* Target() const;
    // Where it goes when there is no target.
    Vector2 AimPoint() const { return Hero().Place() + Vector2{spellConfig.spellRange, 0}; }
    // Where the target stands, but in the middle of the way.
    Vector2 TargetOnPath() const;

    // Now, and for a double spell once more in a moment.
    void Cast(bool isDouble, const std::function<void()>& cast);
    // Draws whether it is one whose chance is in percent.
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
    std::vector<Handle<SpellCast>> _bulletCache;  // since the last reset
};
