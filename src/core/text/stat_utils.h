#pragma once
#include "words/stat_types.h"

// How stats are named and shown. Stats that no bonus can raise have neither.
class StatUtils {
public:
    static std::string GetLocalizeConstantByStatType(StatType stat) {
        return IsRaised(stat) ? ToText(stat) : "";
    }
    static std::string_view GetSuffixStatType(StatType stat) {
        return IsRaised(stat) && !IsCounted(stat) ? "%" : "";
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
