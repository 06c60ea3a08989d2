#pragma once
#include "engine/geometry.h"
#include "words/player_rank.h"
#include "words/stat_types.h"

class EnumUtils {
public:
    // These two throw std::out_of_range if the number is no rank.
    static std::string GetPlayerRankTextByRank(PlayerRank rank);
    static Color GetColorByPlayerRank(PlayerRank rank);
    static PlayerRank GetPlayerRankByMilestone(int milestone);
    static std::string GetSkillDetailText(StatType stat);

    // Return the next or previous declared value. After the last one comes the first. Values below 0 are the
    // last ones.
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
