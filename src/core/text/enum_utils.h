#pragma once
#include "engine/geometry.h"
#include "words/stat_types.h"

// Titles of the player, from his skills.
#define PLAYER_RANKS(X)                                                                                 \
    X(beginner, 0)                                                                                      \
    X(rookie_1, 1) X(rookie_2, 2) X(rookie_3, 3) X(advanced_1, 4) X(advanced_2, 5) X(advanced_3, 6)     \
        X(expert_1, 7) X(expert_2, 8) X(expert_3, 9) X(veteran_1, 10) X(veteran_2, 11) X(veteran_3, 12) \
            X(master_1, 13) X(master_2, 14) X(master_3, 15) X(grand_master_1, 16) X(grand_master_2, 17) \
                X(grand_master_3, 18) X(legendary, 19)
DEFINE_ENUM(PlayerRank, PLAYER_RANKS)

class EnumUtils {
public:
    // These two throw std::out_of_range for a number that is no rank.
    static std::string GetPlayerRankTextByRank(PlayerRank rank);
    static Color GetColorByPlayerRank(PlayerRank rank);
    static PlayerRank GetPlayerRankByMilestone(int milestone);
    static std::string GetSkillDetailText(StatType stat);

    // The neighbours among the declared values, and round at the ends. Values below 0 come last.
    template <ListedEnum E>
    static E GetNextEnum(E value) {
        return Neighbour(value, 1);
    }
    template <ListedEnum E>
    static E GetPreviousEnum(E value) {
        return Neighbour(value, EnumList<E>::items.size() - 1);
    }
    template <ListedEnum E>
    static bool IsMaxValue(E value) {
        return value == std::ranges::max_element(EnumList<E>::items, {}, [](const auto& item) {
                            return item.first;
                        })->first;
    }

private:
    template <ListedEnum E>
    static E Neighbour(E value, size_t steps) {
        auto items = EnumList<E>::items;
        std::ranges::sort(items, {}, [](const auto& item) { return static_cast<uint32_t>(item.first); });
        auto place = std::ranges::find(items, value, [](const auto& item) { return item.first; });
        return items[(static_cast<size_t>(place - items.begin()) + steps) % items.size()].first;
    }
};
