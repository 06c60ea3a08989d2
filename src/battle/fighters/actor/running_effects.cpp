#include "battle/fighters/actor/running_effects.h"

#include "base/messenger.h"
#include "battle/fighters/actor/character_bridge.h"
#include "battle/fighters/mode/battle_messages.h"

namespace {

using Buffs = CharacterBuffSpecialStatsBridge;

// An effect that begins or ends. When it ends, Value() and Whole() are negative.
struct Change {
    CharacterBridge& owner;
    const EffectData& effect;
    bool isOn;

    CharacterStatsBridge& Stats() const { return *owner.CharacterStatsBridge; }
    Buffs::Bonuses& Bonuses() const { return owner.CharacterBuffSpecialStatsBridge->bonuses; }
    float Value() const { return isOn ? effect.effectValue : -effect.effectValue; }
    int Whole() const { return static_cast<int>(Value()); }
    template <ListedEnum E>
    E Id() const {
        return static_cast<E>(effect.effectTargetId);
    }
};

struct Kind {
    EffectType type;
    void (*apply)(const Change& change);
    bool repeats = false;  // applied again at each interval
};

void ChangeSlots(const Change& change) {
    EffectData slots = change.effect;
    slots.effectTargetId = static_cast<int>(StatType::backpack_slot);
    change.Stats().OnStatEffectBuff(slots, change.isOn);
    if (change.isOn) WorldMessenger::Pub(UnlockNewSlotMessage{});
}

// The armour stays when the effect ends.
void GainArmor(const Change& change) {
    if (!change.isOn) return;
    bool isAmount = change.effect.effectCalculation == CalculationType::add;
    change.Stats().ChangeDefense(change.effect.effectValue * (isAmount ? 1 : change.Stats().GetMaxHealth()));
}

void ChangeTargets(const Change& change) {
    constexpr int all = -1;
    Buffs::Bonuses& bonuses = change.Bonuses();
    int& count = bonuses.NumberTargetWeaponStraightThrow;
    if (static_cast<int>(change.effect.effectValue) == all) {
        count = change.isOn ? all : 1;
    } else {
        count += change.Whole();
    }
    bonuses.PercentDameToTargetThrowBehind = change.isOn ? change.effect.effectInterval : 1;
}

void ChangeKillEnemyToHeal(const Change& change) {
    auto& rules = change.Bonuses().killEnemyToHeal;
    const EffectData& effect = change.effect;
    if (change.isOn) {
        rules.push_back({effect.effectTargetId, effect.effectValue});
        return;
    }
    auto gone = std::ranges::find_if(rules, [&](const Buffs::KillEnemyToHeal& rule) {
        return rule.numberEnemyNeedKill == effect.effectTargetId && rule.percentHeal == effect.effectValue;
    });
    if (gone != rules.end()) rules.erase(gone);
}

// Sets a rule when its effect begins and resets it when the effect ends.
template <class Rule>
void Set(Rule& rule, const Change& change, const Rule& value) {
    rule = change.isOn ? value : Rule();
}

const Kind KINDS[] = {
    // ---- numbers ----
    {EffectType::stat_change, [](const Change& c) { c.Stats().OnStatEffectBuff(c.effect, c.isOn); }},
    {EffectType::base_stat_change, [](const Change& c) { c.Stats().OnBaseStatEffectBuff(c.effect, c.isOn); }},
    {EffectType::more_slot, ChangeSlots},
    {EffectType::mirror_armor,
     [](const Change& c) { c.Stats().SetValueMirrorArmor(c.Stats().ValueMirrorArmor() + c.Value()); }},
    {EffectType::push_in_boost,
     [](const Change& c) { c.Stats().SetValuePushInBoost(c.Stats().ValuePushInBoost() + c.Value()); }},
    {EffectType::bonus_heal_regen,
     [](const Change& c) { c.Stats().SetHealingRate(c.Stats().HealingRate() + c.Value()); }},
    {EffectType::increased_damage_taken,
     [](const Change& c) { c.Stats().SetDameTaken(c.Stats().DameTaken() + c.Value()); }},
    {EffectType::bonus_dame_only_character,
     [](const Change& c) { c.Stats().SetBonusDameHero(c.Stats().BonusDameHero() + c.Value()); }},
    // ---- health and armour, at once ----
    {EffectType::regen_health,
     [](const Change& c) {
         if (c.isOn) c.Stats().RegenHealthByPercent(c.effect.effectValue);
     },
     true},
    {EffectType::gain_armor, GainArmor},
    // ---- weapons and shots ----
    {EffectType::blast_again, [](const Change& c) { c.Bonuses().NumberBlast += c.Whole(); }},
    {EffectType::bonus_projectile_linear,
     [](const Change& c) { c.Bonuses().NumberProjectileLinear += c.Whole(); }},
    {EffectType::add_target_weapon_linear, ChangeTargets},
    {EffectType::cooldown_weapon_reduce,
     [](const Change& c) { c.Bonuses().cooldownWeapon[c.Id<WeaponSpecial>()] += c.Value(); }},
    {EffectType::weapon_effect_bonus_damage_take,
     [](const Change& c) { c.Bonuses().effectBonusDame[c.Id<WeaponEffectType>()] += c.Value(); }},
    // ---- poison ----
    {EffectType::poision_spread, [](const Change& c) { c.Bonuses().IsPoisionSpread = c.isOn; }},
    {EffectType::hp_poision_to_kill,
     [](const Change& c) { c.Bonuses().PercentHealthToPoisonKill += c.Value(); }},
    {EffectType::spawn_poision_aoe,
     [](const Change& c) {
         Set(c.Bonuses().SpawnPoisionAoe, c,
             {true, c.effect.effectValue, static_cast<float>(c.effect.effectTargetId)});
     }},
    // ---- rules of their own ----
    {EffectType::counter_strike, [](const Change& c) { c.Bonuses().IsCounterStrike = c.isOn; }},
    {EffectType::active_skill_counter_attack,
     [](const Change& c) {
         Set(c.Bonuses().skillCounterAttack, c,
             {c.effect.effectValue, c.effect.effectInterval, c.effect.effectTargetId});
     }},
    {EffectType::kill_enemy_to_heal, ChangeKillEnemyToHeal},
    {EffectType::change_heal_regen_to_armor,
     [](const Change& c) {
         Set(c.Bonuses().changeHealRegenToArmor, c, {c.effect.effectTargetId, c.effect.effectValue});
     }},
    // ---- money ----
    {EffectType::discount_shop_campaign,
     [](const Change& c) { c.Bonuses().DiscountShopCampaign += c.Value(); }},
    {EffectType::bonus_dame_from_money,
     [](const Change& c) {
         Set(c.Bonuses().dameFromMoney[c.Id<MoneyType>()], c,
             {static_cast<int>(c.effect.effectInterval), c.effect.effectValue, c.effect.maxValueEffect});
     }},
    {EffectType::add_money_start_game,
     [](const Change& c) { c.Bonuses().moneyStartGame[c.Id<MoneyType>()] += c.Whole(); }},
};

const Kind* Find(EffectType type) {
    const Kind* kind = std::ranges::find(KINDS, type, &Kind::type);
    return kind == std::end(KINDS) ? nullptr : kind;
}

}

bool RunningEffects::Exists(EffectType type) { return Find(type); }

void RunningEffects::Enter(CharacterBridge& owner, const EffectData& effect) {
    Find(effect.effectType)->apply({owner, effect, true});
}

void RunningEffects::Exit(CharacterBridge& owner, const EffectData& effect) {
    Find(effect.effectType)->apply({owner, effect, false});
}

void RunningEffects::OnIntervalTrigger(CharacterBridge& owner, const EffectData& effect) {
    if (Find(effect.effectType)->repeats) Enter(owner, effect);
}
