#pragma once
#include "core/text/utility_game.h"
#include "words/stat_constant.h"

// Names and formats stats. For stats that no bonus can raise the name and the suffix are empty.
class StatUtils {
public:
    static std::string GetLocalizeConstantByStatType(StatType stat) {
        return IsRaised(stat) ? ToText(stat) : "";
    }
    static std::string_view GetSuffixStatType(StatType stat) {
        return IsRaised(stat) && !IsCounted(stat) ? "%" : "";
    }
    // A stat of the hero as players read it: "150%", "3".
    static std::string GetValueText(StatType stat, float value) {
        bool isPercent = StatConstant::IsShownByPercent(stat);
        return fmt::format("{}{}", UtilityGame::ToInt(value * (isPercent ? 100 : 1)), isPercent ? "%" : "");
    }
    // What a bonus adds to it: "+5%", "+1".
    static std::string GetBonusText(StatType stat, float bonus) {
        std::string_view suffix = GetSuffixStatType(stat);
        return fmt::format("+{}{}", UtilityGame::ToInt(bonus * (suffix == "%" ? 100 : 1)), suffix);
    }
    static CalculationType GetAdditiveCalculationTypeByStatType(StatType stat) {
        if (!IsRaised(stat)) return CalculationType::none;
        if (stat == StatType::health) return CalculationType::multiply_add;
        return IsCounted(stat) ? CalculationType::add : CalculationType::add_percent;
    }

private:
    static bool IsRaised(StatType stat) {
        return stat >= StatType::attack_speed && stat <= StatType::blast_loot;
    }
    static bool IsCounted(StatType stat) {
        return stat == StatType::free_reroll || stat == StatType::backpack_slot || stat == StatType::revive;
    }
};
