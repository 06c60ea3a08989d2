#pragma once
#include "base/log.h"
#include "base/record.h"
#include "words/stat_types.h"

// One stat of a fighter. Tables write a list of them as {"attack": 1, "health": 100}.
struct StatData {
    StatType statType = StatType::none;
    float valueType = 0;
};
bool FromValue(const Value& value, std::vector<StatData>& stats);
Value ToValue(const std::vector<StatData>& stats);

// The stats of one fighter. A missing stat is 0.
class Stats {
public:
    Stats() = default;
    explicit Stats(const std::vector<StatData>& stats) {
        for (const StatData& stat : stats) ReplaceStat(stat.statType, stat.valueType);
    }
    Stats(const std::vector<StatData>& stats, const std::vector<StatData>& bonus) : Stats(stats) {
        AddStatsBonus(bonus);
    }

    float GetStat(StatType stat) const {
        auto found = allStats.find(stat);
        return found == allStats.end() ? 0 : found->second;
    }
    void ReplaceStat(StatType stat, float value) { allStats[stat] = value; }
    void AddStat(StatType stat, float value) { allStats[stat] += value; }
    void AddStatsBonus(const std::vector<StatData>& bonus) {
        for (const StatData& stat : bonus) AddStat(stat.statType, stat.valueType);
    }
    void MultiplyStat(StatType stat, float factor) {
        auto found = allStats.find(stat);
        if (found == allStats.end()) return LogHelper::LogError("Wrong stat type format in base stats csv");
        found->second *= factor;
    }
    void MultiplyAllStats(float factor) {
        for (auto& [stat, value] : allStats) value *= factor;
    }

    std::map<StatType, float> allStats;
};
