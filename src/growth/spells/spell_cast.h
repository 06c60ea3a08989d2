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

// Something that a spell has put on the field. It strikes with the hero's strength whomever it touches, and
// goes when its time is over or with the wave.
class SpellCast : public Component {
public:
    SpellTypeImpact typeImpact = SpellTypeImpact::none;
    AudioClipName sound = AudioClipName::none;

    virtual void DeSpawn() { PoolService::Despawn(GetObject()); }

    void Bind() override;
    FIELDS(typeImpact, sound)

protected:
    // In each of its lives. After so many seconds it goes by itself; 0 is for who knows better.
    void Begin(float damageValue, float seconds);
    virtual void OnEnterAction(IDamageable& damageable, CharacterBridge& character) {
        Strike(damageable, character, LoadDamageTransfer());
    }

    // Each with a chance of its own to be critical.
    DamageTransfer LoadDamageTransfer(TypeDame typeDame = TypeDame::Normal,
                                      Handle<CharacterBridge> target = {}) const;
    // False when the hit was not taken; else the effect comes with it.
    static bool Strike(IDamageable& damageable, CharacterBridge& character, const DamageTransfer& hit,
                       const WeaponEffectConfig& effect = {});
    void ShowImpact(Vector2 position, float seconds = 0.5f) const;
    // Once, and then it goes on standing there.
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
