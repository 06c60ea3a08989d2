#include "battle/bonuses/effect_data.h"

#include "core/assets/path_service.h"
#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "words/resource_types.h"
#include "words/weapon_types.h"

namespace {

// Writes seven digits, as many as a float holds: 7% stays 7%, and does not become 7.0000005%.
std::string Digits(float value) { return fmt::format("{:.7g}", value); }
std::string Percent(float value) { return Digits(value * 100) + "%"; }

}

std::string EffectData::GetIncrementOrNotLocalized() const {
    using enum CalculationType;
    bool isFactor = effectCalculation == multiply_percent;
    if (effectCalculation == sub || effectCalculation == multiply_sub || (isFactor && effectValue < 1)) {
        return Localized(LocalizeConstant::DECREASE);
    }
    if (effectCalculation == add || effectCalculation == multiply_add || (isFactor && effectValue > 1)) {
        return Localized(LocalizeConstant::INCREASE);
    }
    return "";
}

std::string EffectData::GetTargetIdNameLocalized() const {
    switch (effectType) {
        case EffectType::stat_change:
        case EffectType::base_stat_change: return Localized(ToText(static_cast<StatType>(effectTargetId)));
        case EffectType::spell_stat_change:
            return Localized(ToText(static_cast<SpellStatType>(effectTargetId)));
        case EffectType::cooldown_weapon_reduce:
            return Localized(PathService::LowerName(static_cast<WeaponSpecial>(effectTargetId)));
        case EffectType::weapon_effect_bonus_damage_take:
            return Localized(PathService::LowerName(static_cast<WeaponEffectType>(effectTargetId)));
        case EffectType::kill_enemy_to_heal: return std::to_string(effectTargetId);
        case EffectType::bonus_dame_from_money:
        case EffectType::add_money_start_game:
            return Localized("money_" + ToText(static_cast<MoneyType>(effectTargetId)));
        case EffectType::change_heal_regen_to_armor: return fmt::format("{}%", effectTargetId);
        default: return "";
    }
}

bool EffectData::IsEffectValueNormal() const {
    auto stat = static_cast<StatType>(effectTargetId);
    switch (effectType) {
        case EffectType::stat_change:
            return stat == StatType::free_reroll || stat == StatType::backpack_slot ||
                   stat == StatType::revive;
        case EffectType::spell_stat_change:
            return effectTargetId == ToNumber(SpellStatType::spell_bonus_projectile);
        case EffectType::bonus_projectile_linear:
        case EffectType::add_target_weapon_linear:
        case EffectType::add_money_start_game: return true;
        default: return false;
    }
}

std::string EffectData::GetEffectValue() const { return Percent(effectValue); }
std::string EffectData::GetEffectValueNormal() const { return Digits(effectValue); }
std::string EffectData::GetRoundEffectValue() const { return UtilityGame::ToStatString(effectValue); }

std::string EffectData::GetDescription() const {
    return Localized(GetKey(),
                     std::vector<std::string>{
                         GetIncrementOrNotLocalized(), GetTargetIdNameLocalized(), GetEffectValueText(), "",
                         std::to_string(static_cast<int>(effectDuration)), Digits(effectInterval),
                         IsEffectValueNormal() ? Digits(maxValueEffect) : Percent(maxValueEffect)});
}

std::string EffectData::GetShortDescription() const {
    bool isOfStat = effectType == EffectType::stat_change || effectType == EffectType::base_stat_change ||
                    effectType == EffectType::spell_stat_change;
    // Other types need their full text: a short form like "+2% 12" would say nothing.
    return isOfStat ? fmt::format("+{} {}", GetEffectValueText(), GetTargetIdNameLocalized())
                    : GetDescription();
}

std::string EffectData::GetPetTraitDescription() const {
    return Localized(
        "pet_trait_change",
        std::vector<std::string>{GetIncrementOrNotLocalized(), GetTargetIdNameLocalized(),
                                 IsEffectValueNormal() ? GetEffectValueNormal() : GetRoundEffectValue()});
}
