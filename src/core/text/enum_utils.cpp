#include "core/text/enum_utils.h"

#include "core/text/localize_constant.h"
#include "core/text/localize_service.h"
#include "core/text/stat_utils.h"

namespace {

struct Tier {
    std::string_view key;
    int red, green, blue;
};
// The first and the last tier have one rank, the others three.
constexpr std::array TIERS{
    Tier{LocalizeConstant::BEGINNER, 255, 255, 255},     Tier{LocalizeConstant::ROOKIE, 173, 198, 165},
    Tier{LocalizeConstant::ADVANCED, 144, 221, 232},     Tier{LocalizeConstant::EXPERT, 189, 156, 233},
    Tier{LocalizeConstant::VETERAN, 234, 142, 201},      Tier{LocalizeConstant::MASTER, 212, 155, 133},
    Tier{LocalizeConstant::GRAND_MASTER, 223, 101, 101}, Tier{LocalizeConstant::LEGENDARY, 230, 230, 185},
};

const Tier& TierOf(PlayerRank rank) {
    if (!IsDeclared(rank)) throw std::out_of_range(fmt::format("{} is no rank", ToNumber(rank)));
    return TIERS[static_cast<size_t>(ToNumber(rank) + 2) / 3];
}

}

std::string EnumUtils::GetPlayerRankTextByRank(PlayerRank rank) {
    std::string text = LocalizeService::GetLocalizedString(TierOf(rank).key);
    if (rank == PlayerRank::beginner || rank == PlayerRank::legendary) return text;
    return fmt::format("{} {}", text, (ToNumber(rank) - 1) % 3 + 1);
}

Color EnumUtils::GetColorByPlayerRank(PlayerRank rank) {
    const Tier& tier = TierOf(rank);
    auto part = [](int byte) { return static_cast<float>(byte) / 255; };
    return {part(tier.red), part(tier.green), part(tier.blue)};
}

PlayerRank EnumUtils::GetPlayerRankByMilestone(int milestone) {
    if (milestone < 2) return PlayerRank::rookie_1;
    return static_cast<PlayerRank>(std::min((milestone - 2) / 3 + 1, ToNumber(PlayerRank::legendary)));
}

std::string EnumUtils::GetSkillDetailText(StatType stat) {
    return LocalizeService::GetLocalizedString(StatUtils::GetLocalizeConstantByStatType(stat)) + " " +
           LocalizeService::GetLocalizedString(LocalizeConstant::INCREASE);
}
