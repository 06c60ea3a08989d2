#pragma once
#include "base/table_rows.h"
#include "words/resource_item.h"

struct DailyRewardCsv {
    int day = 0;  // 1, 2, 3 and so on
    std::vector<ResourceItemCsv> rewards;

    int Key() const { return day; }
    FIELDS(day, rewards)
};

struct DailyRewardConfigData {
    static constexpr std::string_view Key = "DailyReward.Model.DataCsv.DailyRewardConfigData";
    TableRows<DailyRewardCsv> rows;

    // The last day is followed by day 1.
    int GetNextDay(int currentDay) const { return rows.Find(currentDay + 1) ? currentDay + 1 : 1; }
    FIELDS(rows)
};
