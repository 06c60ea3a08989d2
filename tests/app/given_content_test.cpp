#include <filesystem>

#include "battle/bonuses/effect_data.h"
#include "engine/folders.h"
#include "lobby/quests/quest_messages.h"
#include "tests/test.h"

namespace {

std::string AllTables() {
    std::string text;
    for (const auto& file : std::filesystem::directory_iterator(Folders().assets + "/tables")) {
        text += ReadFile(file.path());
    }
    return text;
}

// The numbers of the stats that the rows of bonuses raise.
std::set<int> RaisedStats(const std::string& tables) {
    std::set<int> stats;
    constexpr std::string_view bonus = "\"stat_change\"", about = "argetId\": ";
    for (size_t at = tables.find(bonus); at != std::string::npos; at = tables.find(bonus, at + 1)) {
        size_t end = tables.find('}', at), number = tables.find(about, at);
        if (number < end) stats.insert(std::atoi(tables.c_str() + number + about.size()));
    }
    return stats;
}

// Each kind of bonus, stat and quest is in a table, so that players can get it.
TEST(GivenContent, TablesUseEveryKindOfBonusStatAndQuest) {
    const std::string tables = AllTables();
    auto isNamed = [&](std::string_view name) {
        return tables.find(fmt::format("\"{}\"", name)) != std::string::npos;
    };

    const std::set unheard = {EffectType::None, EffectType::base_stat_change, EffectType::campaign_gold_earn,
                              EffectType::hero_dodge};
    for (const auto& [type, name] : EnumList<EffectType>::items) {
        EXPECT_TRUE(unheard.contains(type) || isNamed(name)) << name;
    }
    for (const auto& [type, name] : EnumList<QuestType>::items) EXPECT_TRUE(isNamed(name)) << name;

    const std::set<int> raised = RaisedStats(tables);
    const std::set ofEnemies = {StatType::none, StatType::defense, StatType::move_speed};
    for (const auto& [stat, name] : EnumList<StatType>::items) {
        EXPECT_TRUE(ofEnemies.contains(stat) || isNamed(name) || raised.contains(ToNumber(stat))) << name;
    }
}

}
