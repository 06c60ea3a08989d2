#include "modes/dungeon/dungeon_config_data.h"

#include "core/text/utility_game.h"
#include "words/resource_rows.h"

// ---- levels and enemies ----

DungeonLevelConfig DungeonConfigData::GetConfigLevel(TypeDungeon type, int level) const {
    const DungeonConfigCsv& dungeon = dungeonConfigs.Get(type);
    const std::vector<DungeonLevelConfig>& rows = dungeon.dungeonLevelConfigs;
    if (rows.empty()) return {};
    if (level <= static_cast<int>(rows.size())) return rows[static_cast<size_t>(std::max(level, 1) - 1)];
    DungeonLevelConfig further = rows.back();
    further.powerEnemyPoint += dungeon.numberEnemyPointUpgrade * static_cast<float>(level - further.level);
    further.level = level;
    return further;
}

WaveDungeonConfig DungeonConfigData::GetConfigWave(TypeDungeon type, int level, int wave) const {
    return GetConfigLevel(type, level).wavesConfig.at(static_cast<size_t>(wave - 1));
}

void DungeonConfigData::Loaded() const {
    for (const DungeonConfigCsv& dungeon : dungeonConfigs) {
        if (dungeon.dungeonLevelConfigs.empty()) throw RecordError(ToText(dungeon.typeDungeon) + " is empty");
        for (const DungeonLevelConfig& row : dungeon.dungeonLevelConfigs) {
            if (row.numberWave >= 1 && row.wavesConfig.size() >= static_cast<size_t>(row.numberWave))
                continue;
            throw RecordError(
                fmt::format("level {} of {} lacks a wave", row.level, ToText(dungeon.typeDungeon)));
        }
    }
}

// ---- rewards ----

std::vector<ResourceItem> DungeonRewardCsv::GetRewards(int level) const {
    if (const DungeonRewardLevelCsv* row = rewardConfigs.Find(level)) return ToResourceItems(row->reward);
    if (rewardConfigs.empty()) return {};
    const DungeonRewardLevelCsv& last = *std::prev(rewardConfigs.end());
    std::vector<ResourceItem> rewards = ToResourceItems(last.reward);
    for (size_t place = 0; ResourceItem & reward : rewards) {
        reward.Quantity = Grow(place++, reward.Quantity, level - last.level);
    }
    return rewards;
}

int DungeonRewardCsv::Grow(size_t place, int quantity, int levels) const {
    int step = numberLevelCalculate[place], steps = step == 0 ? 0 : levels / step;
    double value = quantity, up = numberUp[place];
    switch (typeCalculate[place]) {
        case TypeCalculate::Linear: value += up * steps; break;
        case TypeCalculate::Exponential: value *= std::pow(up, steps); break;
        case TypeCalculate::Pow:
            for (; steps > 0; --steps) value = std::pow(value, up);
            break;
    }
    return UtilityGame::ToInt(static_cast<float>(value));
}

void DungeonRewardConfigData::Loaded() const {
    for (const DungeonRewardCsv& row : dungeonRewradConfigs) {
        size_t rules =
            std::min({row.numberLevelCalculate.size(), row.typeCalculate.size(), row.numberUp.size()});
        if (row.rewardConfigs.empty() || std::prev(row.rewardConfigs.end())->reward.size() > rules) {
            throw RecordError(ToText(row.typeDungeon) + " does not say how its rewards grow");
        }
    }
}
