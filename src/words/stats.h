#pragma once
#include "base/std.h"
#include "words/stat_types.h"

// The numbers of one fighter.
class Stats {
public:
    float GetStat(StatType stat) const {
        auto found = allStats.find(stat);
        return found == allStats.end() ? 0 : found->second;
    }

    std::map<StatType, float> allStats;
};
