#pragma once
#include "battle/fighters/actor/damage_detector.h"
#include "battle/fighters/hero/player_bridge.h"
#include "battle/weapons/weapon_config_data.h"
#include "core/assets/pool_service.h"
#include "core/sound/audio_utils.h"
#include "engine/skeleton_view.h"

// The effect that shows where a spell has hit, by the name of its template.
#define SPELL_TYPE_IMPACTS(X) \
    X(none, -1) \
    X(spell_1_impact, 0) \
    X(spell_2_impact, 1) \
    X(spell_4_impact, 2) \
    X(spell_6_impact, 3) \
    X(spell_7_impact, 4) \
    X(spell_9_impact, 5)
DEFINE_ENUM(SpellTypeImpact, SPELL_TYPE_IMPACTS)

// Something that a spell has put on the field. It damages the enemies that it touches, depending on the
// hero's attack. It disappears when its time is over, or at the end of the wave.
class SpellCast : public Component {
public:
    SpellTypeImpact typeImpact = SpellTypeImpact::none;
    AudioClipName sound = AudioClipName::none;

    virtual void DeSpawn() { PoolService::Despawn(GetObject()); }

    void Bind() override;
    FIELDS(typeImpact, sound)

protected:
    // Call this after each spawn. The object disappears after `seconds`. With 0 the spell removes it itself.
    void Begin(float damageValue, float seconds);
    virtual void OnEnterAction(IDamageable& damageable, CharacterBridge& character) {
        Strike(damageable, character, LoadDamageTransfer());
    }

    // Returns a hit. Each one has its own chance to be critical.
    DamageTransfer LoadDamageTransfer(TypeDame typeDame = TypeDame::Normal,
                                      Handle<CharacterBridge> target = {}) const;
    // Returns false if the enemy did not take the hit. Otherwise the effect is applied, too.
    static bool Strike(IDamageable& damageable, CharacterBridge& character, const DamageTransfer& hit,
                       const WeaponEffectConfig& effect = {});
    void ShowImpact(Vector2 position, float seconds = 0.5f) const;
    // Plays the animation once, then "idle".
    static void PlayOnce(SkeletonView& figure, std::string_view animation) {
        figure.Play(SkeletonView::ACTOR_TRACK, animation, false).OnComplete([&figure] {
            figure.Play(SkeletonView::ACTOR_TRACK, "idle", true);
        });
    }
    void PlaySound() const { AudioUtils::PlayUISound(sound).Forget(); }

    Handle<PlayerBridge> hero;

private:
    float _damageValue = 0;
};
