#pragma once
#include "base/record.h"
#include "words/stat_types.h"

// What a bonus does. Where a type uses `effectTargetId`, the comment behind it says what it means.
#define EFFECT_TYPES(X) \
    X(None, -1) \
    X(stat_change, 0) /* StatType */ \
    X(base_stat_change, 1) /* StatType */ \
    X(regen_health, 2) \
    X(campaign_gold_earn, 3) \
    X(hero_dodge, 4) \
    X(counter_strike, 5) \
    X(poision_spread, 6) \
    X(push_in_boost, 7) \
    X(blast_again, 8) \
    X(mirror_armor, 9) \
    X(more_slot, 10) \
    X(spell_stat_change, 11) /* SpellStatType */ \
    X(spell_unlock, 12) \
    X(cooldown_weapon_reduce, 13) /* WeaponSpecial */ \
    X(bonus_projectile_linear, 14) \
    X(add_target_weapon_linear, 15) \
    X(discount_shop_campaign, 16) \
    X(hp_poision_to_kill, 17) \
    X(weapon_effect_bonus_damage_take, 18) /* WeaponEffectType */ \
    X(spawn_poision_aoe, 19) /* seconds between two clouds */ \
    X(bonus_heal_regen, 20) \
    X(kill_enemy_to_heal, 21) /* kills for one heal */ \
    X(bonus_dame_from_money, 22) /* MoneyType */ \
    X(change_heal_regen_to_armor, 23) /* percent */ \
    X(add_money_start_game, 24) /* MoneyType */ \
    X(active_skill_counter_attack, 25) /* damage */ \
    X(level_up_skill_pet, 26) /* pet */ \
    X(gain_armor, 27) \
    X(increased_damage_taken, 28) \
    X(bonus_dame_only_character, 29)
DEFINE_ENUM(EffectType, EFFECT_TYPES)

#define EFFECT_TARGETS(X) X(self, 0) X(hero, 1) X(enemy, 2) X(other, 3)
DEFINE_ENUM(EffectTarget, EFFECT_TARGETS)

#define EFFECT_ACTIVE_TYPES(X) X(passive, 0) X(equipped, 1)
DEFINE_ENUM(EffectActiveType, EFFECT_ACTIVE_TYPES)

// The stats of spells.
#define SPELL_STAT_TYPES(X) \
    X(spell_damage, 0) \
    X(spell_atk_speed, 1) \
    X(spell_duration, 2) \
    X(spell_size, 3) \
    X(spell_push_back, 4) \
    X(spell_double, 5) \
    X(spell_bonus_projectile, 6) \
    X(spell_pet_cooldown, 7) \
    X(spell_slow, 8)
DEFINE_ENUM(SpellStatType, SPELL_STAT_TYPES)

struct EffectConstant {
    static constexpr float DURATION_ENDLESS = -1;
};

// One bonus. Everything that strengthens the hero, from skills to pets, provides a list of them.
struct EffectData {
    EffectType effectType = EffectType::None;
    EffectTarget effectTarget = EffectTarget::self;
    float effectValue = 0;
    CalculationType effectCalculation = CalculationType::none;
    float effectDuration = 0;  // seconds, or DURATION_ENDLESS
    float effectInterval = 0;  // seconds between two triggers; another amount for some types
    int effectTargetId = 0;
    bool canStack = false;
    int maxStack = 0;  // 0: does not stack
    float maxValueEffect = 0;

    EffectData() = default;
    EffectData(EffectType type, float value, CalculationType calculation, EffectTarget target, float duration,
               float interval, int targetId, bool stacks, int stacksAtMost, float valueAtMost)
        : effectType(type),
          effectTarget(target),
          effectValue(value),
          effectCalculation(calculation),
          effectDuration(duration),
          effectInterval(interval),
          effectTargetId(targetId),
          canStack(stacks),
          maxStack(stacksAtMost),
          maxValueEffect(valueAtMost) {}
    // Creates a bonus that lasts until it is removed, like those of gear, skills and pets.
    static EffectData Lasting(EffectType type, float value, CalculationType calculation, int targetId,
                              EffectTarget target = EffectTarget::hero) {
        return {type, value, calculation, target, EffectConstant::DURATION_ENDLESS, 0, targetId, false, 0, 0};
    }
    static EffectData Lasting(StatType stat, float value, CalculationType calculation) {
        return Lasting(EffectType::stat_change, value, calculation, ToNumber(stat));
    }
    EffectData(const EffectData& other, float newEffectValue) : EffectData(other) {
        effectValue = newEffectValue;
    }
    void ChangeEffectValue(float newEffectValue) { effectValue = newEffectValue; }

    // The key of its description in the texts.
    std::string GetKey() const { return ToText(effectType); }

    // In the player's language. GetDescription() returns a full text, like "Attack +5%".
    // GetShortDescription() returns "+5% Attack" for bonuses to stats, and the full text for all others.
    std::string GetDescription() const;
    std::string GetShortDescription() const;
    std::string GetPetTraitDescription() const;

    std::string GetIncrementOrNotLocalized() const;
    std::string GetTargetIdNameLocalized() const;  // name of the stat, the kind of weapon, the currency …
    // True for an amount, false for a percentage.
    bool IsEffectValueNormal() const;
    std::string GetEffectValueText() const {
        return IsEffectValueNormal() ? GetEffectValueNormal() : GetEffectValue();
    }
    std::string GetEffectValue() const;
    std::string GetEffectValueNormal() const;
    std::string GetRoundEffectValue() const;

    FIELDS(effectType, effectTarget, effectValue, effectCalculation, effectDuration, effectInterval,
           effectTargetId, canStack, maxStack, maxValueEffect)
};
